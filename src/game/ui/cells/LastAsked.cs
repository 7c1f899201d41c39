using Engine;

namespace Tessin;

/// Cells and pages are filled again while an earlier picture or document is still on its way. Only the answer to the last
/// question counts, and none once its asker has gone.
sealed class LastAsked(Component asker)
{
    int questions;

    /// Tells, when the answer comes, whether it is still wanted.
    public Func<bool> Ask()
    {
        var mine = ++questions;
        return () => mine == questions && !asker.IsDestroyed;
    }
}
