namespace Tessin;

/// <summary>
/// Who acts next. Every fighter on the field runs down a count, the faster the smaller; who acts gets a new
/// one by the weight of the skill used. Each change makes a new list, so lists given out stay as they were.
/// </summary>
[CamelCaseKeys]
public class CTBQueue
{
    List<Entry> entires = [];
    int baseSpeed;

    public IReadOnlyList<Entry> Entries => entires;

    /// <summary>Turns begun so far.</summary>
    public int ForwardCount { get; private set; }

    /// <summary>The speeds of all the battle's members, also of later waves, set the measure.</summary>
    public void Initialize(List<BattleMember> members, List<BattleMember> allMember)
    {
        ForwardCount = 0;
        baseSpeed = 999999;
        foreach (var member in allMember) baseSpeed = Math.Min(baseSpeed, SpeedOf(member));
        entires = members.ConvertAll(member => new Entry(member, baseSpeed, 1));
        entires.Sort(Compare);
    }

    /// <summary>0 lets the member act at once, 1 after a full turn.</summary>
    public void AddEntry(BattleMember member, float timePar) => AddEntries([member], timePar);

    public void AddEntries(List<BattleMember> members, float timePar) =>
        entires = [.. CopyEntries(), .. members.Select(member => new Entry(member, baseSpeed, timePar))];

    public void RemoveEntry(BattleMember member)
    {
        var left = new List<Entry>(entires.Count);
        foreach (var entry in entires)
            if (!entry.Member.Equals(member)) left.Add(entry.Copy());
        entires = left;
    }

    public Entry GetNext() => entires[0];

    /// <summary>Begins the next turn; the first of the answer acts.</summary>
    public List<Entry> ForwardTime()
    {
        ForwardCount++;
        entires.Sort(Compare);
        return entires = RunDown(entires);
    }

    public void MarkAct(BattleMember member, int weight) => entires = CopyWithAct(member, weight);

    /// <summary>The member acts next, before others that were called in earlier.</summary>
    public void MarkInterrupt(BattleMember member)
    {
        entires = CopyEntries();
        foreach (var entry in entires)
            if (entry.Member.Equals(member)) entry.Interrupt(ForwardCount);
    }

    /// <summary>The order that would follow if the member acted now with this weight.</summary>
    public List<Entry> Simulation(BattleMember member, int weight)
    {
        var simulated = CopyWithAct(member, weight);
        simulated.Sort(Compare);
        return RunDown(simulated);
    }

    /// <summary>Finds the members of a queue that was read back from a file.</summary>
    public void ReConnectMembers(List<BattleMember> members)
    {
        foreach (var entry in entires)
            entry.Member = members.Find(member => member.Is(entry.MemberType, entry.MemberPosition))
                ?? throw new InvalidOperationException("can not reconnect member.");
    }

    List<Entry> CopyEntries()
    {
        var copies = new List<Entry>(entires.Count);
        foreach (var entry in entires) copies.Add(entry.Copy());
        return copies;
    }

    List<Entry> CopyWithAct(BattleMember member, int weight)
    {
        var copies = CopyEntries();
        foreach (var entry in copies)
            if (entry.Member.Equals(member)) entry.Reset(weight);
        return copies;
    }

    static List<Entry> RunDown(List<Entry> sorted)
    {
        var elapsed = sorted[0].CurrentCount;
        var left = new List<Entry>(sorted.Count);
        foreach (var entry in sorted)
        {
            if (!entry.Member.IsAlive) continue;
            var copy = entry.Copy();
            copy.CountDown(elapsed);
            left.Add(copy);
        }
        return left;
    }

    static int Compare(Entry a, Entry b)
    {
        if (a.InterruptIndex != b.InterruptIndex) return b.InterruptIndex - a.InterruptIndex;
        if (a.CurrentCount != b.CurrentCount) return a.CurrentCount - b.CurrentCount;
        var faster = b.Member.CurrentSpd.CompareTo(a.Member.CurrentSpd);
        return faster != 0 ? faster : a.Member.UniquePosition - b.Member.UniquePosition;
    }

    /// <summary>Somebody without speed would never get a turn, or everybody at once.</summary>
    static int SpeedOf(BattleMember member) => Math.Max(member.CurrentSpd, 1);

    [CamelCaseKeys]
    public class Entry
    {
        int baseSpeed;
        [NonSerialized] BattleMember member;

        public int CurrentCount { get; private set; }
        /// <summary>The turn at which the member was called in; -1 when it wasn't.</summary>
        public int InterruptIndex { get; private set; } = -1;
        internal BattleMember.Type MemberType { get; private set; }
        internal int MemberPosition { get; private set; }

        internal Entry(BattleMember member, int baseSpeed, float factor)
        {
            this.member = member;
            (MemberType, MemberPosition) = (member.MemberType, member.Position);
            this.baseSpeed = baseSpeed;
            CurrentCount = (int)(BaseCount * factor);
        }

        public BattleMember Member
        {
            get => member;
            internal set => (member, MemberType, MemberPosition) = (value, value.MemberType, value.Position);
        }

        /// <summary>Counts for one full turn: 1000 for the slowest of the battle.</summary>
        int BaseCount => (int)(baseSpeed / (float)SpeedOf(member) * 1000.0f);

        internal void Reset(int weight) => (CurrentCount, InterruptIndex) = (Rate.Of(weight, BaseCount), -1);
        internal void CountDown(int elapsed) => CurrentCount = Math.Max(CurrentCount - elapsed, 0);
        internal void Interrupt(int index) => (CurrentCount, InterruptIndex) = (0, index);
        internal Entry Copy() => (Entry)MemberwiseClone();
    }
}
