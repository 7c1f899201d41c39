using Engine;

namespace Tessin;

/// <summary>
/// Cells and pages are filled again while an earlier picture or document is still on its way. Only the answer to the last
/// question counts, and none once its asker has gone.
/// </summary>
sealed class LastAsked(Component asker)
{
    int questions;

    /// <summary>Tells, when the answer comes, whether it is still wanted.</summary>
    public Func<bool> Ask()
    {
        var mine = ++questions;
        return () => mine == questions && !asker.IsDestroyed;
    }
}
