using Tessin.Show;

namespace Tessin.PlayTests;

public class ShowTests : PlayTest
{
    /// <summary>New ones come under this test by themselves. What needs data gets it in tools/show/samples.</summary>
    [DrawnFact]
    public void Every_screen_popup_and_cell_opens_wired_and_with_room_for_its_texts()
    {
        KeptPlayer.MoveInto(Data);
        Play(_ =>
        {
            KeptPlayer.LogIn();
            var trouble = (from one in Exhibit.All from line in one.Try() select $"{one.Name}: {line}").ToList();
            Assert.True(trouble.Count == 0, string.Join('\n', trouble));
        });
    }
}
