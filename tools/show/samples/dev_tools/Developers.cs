/*
 * Fills the debug window and the character test row with fixed values.
 */
namespace Tessin.Show;

static partial class Samples
{
    static void Fill(VeskaDebug window) => window.ShowDebugMode();
    static void Fill(CharacterTestListItemController row) => row.Initialize(new() { id = 3, name = "菫川すみ" }, true);
}
