using Engine;

namespace Tessin;

/// Cells are filled again while an earlier picture is still on its way. Only the answer to the last question counts, and
/// none once the cell has gone.
sealed class LastAsked(Component cell)
{
    int questions;

    /// Tells, when the answer comes, whether it is still wanted.
    public Func<bool> Ask()
    {
        var mine = ++questions;
        return () => mine == questions && !cell.IsDestroyed;
    }
}
