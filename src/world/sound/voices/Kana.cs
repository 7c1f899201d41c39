namespace Tessin.World;

/// <summary>One beat of spoken Japanese: a consonant (space = none), a vowel, or a pause ('.' as vowel).</summary>
readonly record struct Mora(char Consonant, char Vowel)
{
    public bool Silent => Vowel == '.';
}

static class Kana
{
    const string vowels = "aiueo";

    // Consonants by row; S, C, T, J stand for sh, ch, ts, j.
    static readonly (char Consonant, string Row)[] rows =
    [
        (' ', "あいうえお"), ('k', "かきくけこ"), ('g', "がぎぐげご"), ('s', "さ＿すせそ"), ('S', "＿し＿＿＿"), ('z', "ざ＿ずぜぞ"), ('J', "＿じ＿＿＿"),
        ('t', "た＿＿てと"), ('C', "＿ち＿＿＿"), ('T', "＿＿つ＿＿"), ('d', "だぢづでど"), ('n', "なにぬねの"), ('h', "はひ＿へほ"), ('f', "＿＿ふ＿＿"),
        ('b', "ばびぶべぼ"), ('p', "ぱぴぷぺぽ"), ('m', "まみむめも"), ('y', "や＿ゆ＿よ"), ('r', "らりるれろ"), ('w', "わ＿＿＿を")
    ];

    /// <summary>
    /// One mora for every written character, so that speech can keep pace with text.
    /// Small letters give their vowel to the one before; other signs than kana become some syllable of their own.
    /// </summary>
    public static List<Mora> Read(string line)
    {
        var list = new List<Mora>();
        foreach (var written in line)
        {
            var c = written is >= 'ァ' and <= 'ヶ' ? (char)(written - 0x60) : written;
            var small = "ゃぃゅぇょぁぅぉ".IndexOf(c);
            if (small >= 0 && list.Count > 0)
            {
                list[^1] = list[^1] with { Vowel = "aiueoauo"[small] };
                list.Add(new('~', list[^1].Vowel));
            }
            else if (c is 'ー' or '～' or '〜' && list.Count > 0) list.Add(new('~', list[^1].Silent ? 'a' : list[^1].Vowel));
            else if (c == 'っ') list.Add(new('q', '.'));
            else if (c == 'ん') list.Add(new('N', 'n'));
            else if (char.IsPunctuation(c) || char.IsSymbol(c) || char.IsWhiteSpace(c)) list.Add(new(' ', '.'));
            else
            {
                var (consonant, row) = rows.FirstOrDefault(r => r.Row.Contains(c));
                list.Add(row != null ? new(consonant, vowels[row.IndexOf(c)]) : new("kstnhmr "[c % 8], vowels[c / 8 % 5]));
            }
        }
        return list;
    }
}
