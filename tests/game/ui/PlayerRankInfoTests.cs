/*
 * Checks how a gain of experience is counted up on the rank display, frame by frame, against a
 * small table of ranks. Initialize takes the player before and after the gain, SetDisplay starts
 * the count and takes a callback for its end, and ForceSetValue jumps to the result. The expected
 * texts follow from the table set up in the constructor.
 */
using Engine;

namespace Tessin.Tests;

public class PlayerRankInfoTests : ScreenTest
{
    readonly PlayerRankInfoController info;

    public PlayerRankInfoTests()
    {
        // Ranks 3 and 4 are closer to each other than there are frames for them.
        ApplicationComponentManager.Get<PlayerRanks>().Replace([.. new long[] { 0, 120, 1000, 1030, 5000 }.Select((exp, i) => new PlayerRank { Id = i + 1, Rank = i + 1, Exp = exp })]);
        info = PlayerRankInfoController.Build(Canvas);
    }

    static User Player(int rank, long exp) => new() { Rank = rank, Exp = exp };

    [Fact]
    public void A_gain_is_counted_into_the_gauge_rank_by_rank()
    {
        var ends = 0;
        info.Initialize(Player(1, 60), Player(2, 180));
        info.SetDisplay(0, () => ends++);
        // The gain of 120 is still to be counted; 60 of the 120 for rank 2 are there, so the gauge
        // is half full.
        Assert.Equal(("120", "1", "60", false, 0.5f), (info.expNumText.Text, info.beforeRankText.Text, info.nextExpNumText.Text, info.rankUpObject.Active, info.expSlider.Share));
        Frames(20);
        Assert.Equal((0, "80", "20", false), (ends, info.expNumText.Text, info.nextExpNumText.Text, info.rankUpObject.Active));
        Frames(20);
        // Rank 3 needs 1000, and 1000 - 180 = 820.
        Assert.Equal((1, "2", "0", "820"), (ends, info.afterRankText.Text, info.expNumText.Text, info.nextExpNumText.Text));
    }

    /// <summary>
    /// In turn: one short of the next rank, a rise to the top rank, a gain at the top, and no gain
    /// at all, which must still call back once.
    /// </summary>
    [Theory]
    [InlineData(3, 1000, 3, 1029, "1", false)]
    [InlineData(4, 1030, 5, 9000, "0", true)]
    [InlineData(5, 6000, 5, 7000, "", false)]
    [InlineData(2, 120, 2, 120, "880", false)]
    public void Every_count_comes_to_its_end(int rank, long exp, int newRank, long newExp, string left, bool rankUp)
    {
        var ends = 0;
        // Emptied first, so that the case that stays at the top rank shows that the text is not
        // written.
        info.nextExpNumText.Text = "";
        info.Initialize(Player(rank, exp), Player(newRank, newExp));
        info.SetDisplay(0, () => ends++);
        Frames(200);
        Assert.Equal((1, rankUp), (ends, info.rankUpObject.Active));
        Assert.Equal(left, info.nextExpNumText.Text);
        if (newRank == 5) Assert.Equal(1, info.expSlider.Share);
    }

    [Fact]
    public void Skipping_shows_the_end_and_silences_the_counting()
    {
        Resources.Register("Sounds/SE/SE_common012", () => AudioClip.Load(Wave(1), "count"));
        var ends = 0;
        info.Initialize(Player(1, 0), Player(4, 1030));
        info.SetDisplay(0, () => ends++);
        Frames(10);
        // Without a sound heard here, the silence checked below would prove nothing.
        Assert.Contains(AudioManager.Instance.GetComponents<AudioSource>(), s => s.IsPlaying);
        info.ForceSetValue();
        Frames(200);
        // The end callback is left out when the count is skipped. The rest is 5000 - 1030 = 3970.
        Assert.Equal((0, "4", "0", "3970"), (ends, info.afterRankText.Text, info.expNumText.Text, info.nextExpNumText.Text));
        Assert.DoesNotContain(AudioManager.Instance.GetComponents<AudioSource>(), s => s.IsPlaying);
    }
}
