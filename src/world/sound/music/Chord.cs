namespace Tessin.World;

/// <summary>A chord symbol such as Am7, F/A or Gsus4.</summary>
sealed record Chord(string Name, int Root, int Bass, int[] Tones)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["dim"] = [0, 3, 6], ["aug"] = [0, 4, 8], ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["69"] = [0, 2, 4, 9], ["add9"] = [0, 2, 4, 7],
        ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["m7b5"] = [0, 3, 6, 10], ["dim7"] = [0, 3, 6, 9], ["7sus4"] = [0, 5, 7, 10],
        ["9"] = [0, 4, 10, 14], ["m9"] = [0, 3, 10, 14]
    };

    public static int Letter(char name) => "c.d.ef.g.a.b".IndexOf(char.ToLowerInvariant(name));

    public static Chord Read(string name)
    {
        var sides = name.Split('/');
        int root = Step(sides[0], out var kind), bass = sides.Length > 1 ? Step(sides[1], out _) : root;
        if (root < 0 || !kinds.TryGetValue(kind, out var tones)) throw new InvalidDataException($"There is no chord '{name}'.");
        return new(name, root, bass, tones);

        static int Step(string text, out string rest)
        {
            int step = Letter(text[0]), end = 1;
            if (text.Length > 1 && text[1] is '#' or 'b') { step += text[1] == '#' ? 1 : -1; end = 2; }
            rest = text[end..];
            return (step + 12) % 12;
        }
    }

    /// <summary>Half-tones from the root to the chord's third, fifth, sixth or seventh, for bass lines.</summary>
    public int Degree(int number) => number switch
    {
        3 => Nearest(3, 4, 5, 2),
        5 => Nearest(7, 6, 8),
        6 => 9,
        7 => Nearest(10, 11, 9, 12),
        _ => throw new InvalidDataException($"A bass has no step {number}.")
    };

    int Nearest(params int[] wanted) => wanted.Where(w => Tones.Any(t => t % 12 == w % 12)).Append(wanted[0]).First();

    /// <summary>
    /// Sets the chord for some voices so that each moves as little as it can from the chord before,
    /// and all stay near their place.
    /// </summary>
    public int[] Voices(int count, double near, int[]? before)
    {
        var steps = Tones.Select(t => (Root + t) % 12).ToList();
        if (steps.Count > count && Bass == Root) steps.RemoveAt(0);              // the bass has the root
        if (steps.Count > count) steps.Remove((Root + 7) % 12);                  // then the fifth goes
        int[]? best = null;
        var least = double.MaxValue;
        for (var low = (int)near - 14; low <= near + 4; low++)
        {
            if (!steps.Contains((low % 12 + 12) % 12)) continue;
            var set = new List<int> { low };
            for (var p = low + 1; set.Count < count; p++) if (steps.Contains(p % 12) && (p - set[^1] > 1 || steps.Count > count)) set.Add(p);
            var cost = Math.Abs(set.Average() - near) * (before == null ? 1 : 0.35);
            if (before != null) cost += set.Zip(before, (a, b) => Math.Abs(a - b)).Sum() * 0.5;
            if (set[1] - set[0] < 3 && set[0] < 55) cost += 2;
            if (cost < least) (least, best) = (cost, set.ToArray());
        }
        return best!;
    }
}
