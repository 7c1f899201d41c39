/*
 * Keeps voices and spoken lines as tables, with one lookup between them. All pairs each heroine's
 * voice with a manner, Lines gives each sound its mood and its wordings in the order of Manner,
 * and Line picks the wording. Monsters have no manner, so Cries carries a single string for each
 * sound. The ids H0117, H0118, H0125 and H0126 stand in both Lines and Cries, so an id alone does
 * not settle the text: one must also know whether a heroine or a monster speaks.
 */
namespace Tessin.World;

/// <summary>The twelve heroines' voices, and what each says when.</summary>
static class Singers
{
    /// <summary>How she puts it: the columns of the table below.</summary>
    public enum Manner { Friendly, Polite, Brief }

    /// <summary>
    /// Voice and manner stand in one row, so a heroine can be moved without getting another's way
    /// of speaking. The manner decides which column of Lines she reads: for H0001 ひより, who is
    /// friendly, says おはよう！, こむぎ, who is polite, おはようございます。, and すみ, who is brief, おはよう。 Each row
    /// sets Clear and Friend; the other properties are set only in some, and where one is left out,
    /// Voice's own default holds. readonly guards the array reference, not its elements, so callers
    /// must not write to them. Rows carry no number, so whoever picks by position depends on this
    /// order.
    /// </summary>
    public static readonly (Voice Voice, Manner Manner)[] All =
    [
        (new("ひより", "d4", 1.02, 0.115) { Clear = 0.60, Friend = "celesta" }, Manner.Friendly),
        (new("こむぎ", "b3", 0.97, 0.140) { Clear = 0.35, Breath = 0.14, Legato = 1, Span = 0.8, Friend = "marimba" }, Manner.Polite),
        (new("すみ", "a3", 0.95, 0.125) { Clear = 0.55, Legato = 0.78, Span = 0.7, Vibrato = 5, Friend = "clarinet" }, Manner.Brief),
        (new("はやて", "e4", 1.04, 0.095) { Clear = 0.62, Lilt = 0.18, Legato = 0.8, Span = 1.2, Friend = "pizzicato" }, Manner.Friendly),
        (new("りつ", "b3", 1.00, 0.100) { Clear = 0.70, Legato = 0.85, Breath = 0.06, Friend = "guitar" }, Manner.Friendly),
        (new("ふみ", "b3", 0.98, 0.135) { Clear = 0.30, Breath = 0.20, Span = 0.6, Vibrato = 6, Friend = "piano" }, Manner.Brief),
        (new("なずな", "e4", 1.05, 0.120) { Clear = 0.50, Lilt = 0.28, Span = 1.2, Friend = "whistle" }, Manner.Friendly),
        (new("らん", "a3", 0.98, 0.125) { Clear = 0.58, Legato = 1, Span = 1.3, Vibrato = 18, Friend = "violin" }, Manner.Friendly),
        (new("ましろ", "d4", 1.03, 0.110) { Clear = 0.48, Legato = 0.75, Span = 0.9, Friend = "koto" }, Manner.Polite),
        (new("さえ", "b3", 0.99, 0.115) { Clear = 0.50, Legato = 0.72, Span = 0.6, Vibrato = 4, Friend = "vibes" }, Manner.Brief),
        (new("みのり", "d4", 1.01, 0.150) { Clear = 0.28, Breath = 0.18, Lilt = 0.15, Legato = 1, Friend = "flute" }, Manner.Polite),
        (new("ともえ", "a3", 0.94, 0.150) { Clear = 0.40, Legato = 1.05, Vibrato = 20, Friend = "harp" }, Manner.Polite)
    ];

    /// <summary>The sprout, who is also the mascot of the draw, and the stone keeper.</summary>
    public static readonly Voice[] Monsters =
    [
        new("Sprout", "a4", 1.22, 0.105) { Clear = 0.45, Span = 1, Lilt = 0.2, Friend = "whistle" },
        new("Keeper", "d3", 0.74, 0.190) { Clear = 0.55, Breath = 0.25, Span = 0.6, Legato = 1, Vibrato = 4, Friend = "horn" }
    ];

    /// <summary>Sound, mood, and the line for friendly, polite and brief speakers; one line serves all.</summary>
    public static readonly (string Sound, Mood Mood, string[] Lines)[] Lines =
    [
        // At home: for greetings, touches and stories.
        ("H0001", Mood.Happy, ["おはよう！", "おはようございます。", "おはよう。"]),
        ("H0002", Mood.Happy, ["おかえり！まってたよ！", "おかえりなさいませ。", "おかえり。"]),
        ("H0003", Mood.Calm, ["こんばんは！", "こんばんは。いいよるですね。", "こんばんは。"]),
        ("H0004", Mood.Happy, ["いらっしゃいませ！"]),
        ("H0005", Mood.Calm, ["なあに？", "なんでしょう？", "なに？"]),
        ("H0006", Mood.Happy, ["えへへ！", "うふふ。", "ふふ。"]),
        ("H0007", Mood.Surprised, ["わっ！", "あらっ！", "えっ？"]),
        ("H0008", Mood.Shy, ["ちょっと、てれるな…", "はずかしいです…", "…みすぎよ。"]),
        ("H0009", Mood.Angry, ["もう、だめだよ！", "いけませんよ！", "やめて。"]),
        ("H0010", Mood.Sad, ["そっか…", "さみしいです…", "…そう。"]),
        ("H0011", Mood.Happy, ["おたんじょうび、おめでとう！"]),
        ("H0012", Mood.Calm, ["またね！", "またあした。", "じゃあ。"]),

        // Calls and growth.
        ("H0093", Mood.Happy, ["ラララ、ラン！"]),
        ("H0094", Mood.Happy, ["スナップびより！"]),
        ("H0096", Mood.Happy, ["プレゼントだよ！", "おくりものです。どうぞ！", "うけとって。"]),
        ("H0097", Mood.Happy, ["つよくなった！", "ちからがみなぎります。", "わるくないわ。"]),
        ("H0098", Mood.Happy, ["もっといけるよ！", "あたらしいわたしです。", "つぎのだんかいね。"]),
        ("H0099", Mood.Surprised, ["すごい、ひかってる！", "これが、ほんとうの…！", "めがさめたわ！"]),
        ("H0100", Mood.Happy, ["やったあ！", "うれしいです！", "いいわね。"]),
        ("H0101", Mood.Happy, ["ひとつおぼえた！", "ひとつ、まなびました。", "みについたわ。"]),

        // Work.
        ("H0102", Mood.Happy, ["いってきます！", "いってまいります。", "でるわよ。"]),
        ("H0103", Mood.Happy, ["しゅっぱつ！", "まいりましょう。", "いくわ。"]),
        ("H0104", Mood.Happy, ["おしごと、がんばるね！", "おしごと、はじめます。", "まかせて。"]),
        ("H0105", Mood.Calm, ["ふんふふーん！", "ていねいに、ていねいに。", "じゅんちょう。"]),
        ("H0106", Mood.Calm, ["よいしょ、よいしょ！", "もうすこしです。", "あとすこし。"]),
        ("H0107", Mood.Happy, ["これ、たのしいかも！", "きれいになりました。", "つぎ。"]),
        ("H0108", Mood.Happy, ["おしごと、おわったよ！", "おわりました。", "かんりょう。"]),
        ("H0109", Mood.Happy, ["ありがとう！", "ありがとうございます。", "…ありがとう。"]),
        ("H0110", Mood.Surprised, ["わあ、げんきでた！", "まあ、こんなに！", "たすかるわ！"]),

        // Battle.
        ("H0112", Mood.Happy, ["いくよ、みんな！", "おてやわらかに。", "はじめましょう。"]),
        ("H0113", Mood.Angry, ["まけないからね！", "おあいてします！", "てかげんはしない。"]),
        ("H0114", Mood.Angry, ["えいっ！", "はいっ！", "はっ！"]),
        ("H0115", Mood.Angry, ["それっ！", "えいやっ！", "そこ！"]),
        ("H0116", Mood.Angry, ["いっけー！", "まいります！", "とどけ！"]),
        ("H0117", Mood.Surprised, ["きゃっ！", "あっ！", "くっ！"]),
        ("H0118", Mood.Sad, ["いたたっ…", "いたっ…", "これくらい…"]),
        ("H0119", Mood.Surprised, ["うわあっ！", "ああっ！", "つっ！"]),
        ("H0120", Mood.Sad, ["そこ、にがて…", "そこは…", "やるわね…"]),
        ("H0121", Mood.Surprised, ["ああーっ！", "きゃあっ！", "うあっ！"]),
        ("H0122", Mood.Sad, ["つよいなあ…", "そんな…", "まさか…"]),
        ("H0123", Mood.Sad, ["ちからが…", "からだがおもい…", "うごきにくい…"]),
        ("H0124", Mood.Sad, ["ふらふらする…", "めがまわります…", "やっかいね…"]),
        ("H0125", Mood.Sad, ["ごめんね…", "すみません…", "ここまで…"]),
        ("H0126", Mood.Sad, ["あとはおねがい…", "おまかせします…", "たのんだわ…"]),
        ("H0127", Mood.Happy, ["ふっかつ！", "もういちど！", "まだやれる！"]),
        ("H0128", Mood.Happy, ["やったね、かった！", "みなさんのおかげです。", "とうぜんよ。"]),
        ("H0129", Mood.Happy, ["はい、チーズ！", "いちまい、とりましょう。", "わるくないしょうぶ。"]),
        ("H0130", Mood.Sad, ["つぎはかつよ…", "つぎこそは…", "でなおすわ。"]),
        ("H0131", Mood.Sad, ["くやしいなあ…", "ざんねんです…", "…くやしい。"]),
        ("H0132", Mood.Happy, ["みんな、がんばろう！", "ちからをかさねて。", "あわせて。"]),
        ("H0133", Mood.Calm, ["ちょっとごめんね！", "しつれいします。", "とまりなさい。"]),
        ("H0134", Mood.Calm, ["いたいの、とんでけ！", "もうだいじょうぶ。", "じっとして。"]),
        ("H0135", Mood.Angry, ["まもるよ！", "うけとめます！", "とおさない！"]),
        ("H0136", Mood.Angry, ["これでどうだ！", "おうけください！", "おわりよ！"]),
        ("H0137", Mood.Happy, ["おさきに！", "しつれい、おさきに。", "わたしがさき。"]),
        ("H0138", Mood.Angry, ["もういっかい！", "ここです！", "のがさない！"]),
        ("H0139", Mood.Happy, ["げんき、わけてあげる！", "おうえんします！", "いまよ！"]),
        ("H0140", Mood.Angry, ["とっておき！", "せいいっぱい！", "ぜんりょくで！"]),
        ("H0141", Mood.Shy, ["こ、このふくで？", "あの、はずかしいです…", "み、みないで。"]),
        ("H0142", Mood.Angry, ["おもいでを、ちからに！"])
    ];

    /// <summary>Monsters only cry out; the mascot also leads through the draw.</summary>
    public static readonly (string Sound, Mood Mood, string Line)[] Cries =
    [
        ("H0117", Mood.Surprised, "ぽっ！"), ("H0118", Mood.Sad, "むうっ"), ("H0125", Mood.Sad, "ぽわあ…"), ("H0126", Mood.Sad, "もおお…"),
        ("H0217", Mood.Happy, "いちまい、とるよ！"), ("H0218", Mood.Surprised, "おや、ひかった！"), ("H0219", Mood.Happy, "はいっ！"), ("H0220", Mood.Surprised, "すごーい！"),
        ("H0221", Mood.Happy, "いいしゃしん！"), ("H0222", Mood.Calm, "とれたよ！"), ("H0223", Mood.Happy, "たくさんとるよ！"), ("H0224", Mood.Happy, "ならんで、ならんで！"),
        ("H0225", Mood.Happy, "はい、チーズ！"), ("H0226", Mood.Surprised, "わあ、まぶしい！"), ("H0227", Mood.Surprised, "いいよかん！")
    ];

    /// <summary>
    /// The manner's number is the index: Friendly 0, Polite 1, Brief 2, so the order of the enum
    /// and of the wordings must change together. The minimum lets a short array serve all: Brief
    /// with three lines takes min(2, 2) = 2, the third, but with one line, as for H0004, min(2, 0)
    /// = 0. With two lines Brief would share the polite one, so a row should hold one line or
    /// three. An empty array gives index -1 and throws, so each sound needs at least one line.
    /// </summary>
    public static string Line(Manner manner, string[] lines) => lines[Math.Min((int)manner, lines.Length - 1)];
}
