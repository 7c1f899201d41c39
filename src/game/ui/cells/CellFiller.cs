using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// Makes the cells of a long list, some of them in each frame, behind the sign of waiting. A new filling ends the one
/// under way, so that no list ever shows the cells of two. A list without rows may have something to show instead.
/// </summary>
public sealed class CellFiller(Behaviour owner, Transform parent, SceneObject? nothing = null)
{
    FrameTask? filling;

    public void Clear()
    {
        filling?.Stop();
        foreach (var cell in parent.Children) cell.SceneObject.Destroy();
        nothing?.Active = false;
    }

    public FrameTask Fill<T>(IReadOnlyList<T> rows, int eachFrame, Action<T> make)
    {
        Clear();
        nothing?.Active = rows.Count == 0;
        return filling = owner.StartTask(Filling());

        IEnumerator Filling()
        {
            var loading = OverlayUIManager.Instance.F.Loading;
            loading.Play();
            try
            {
                yield return Wait.NextFrame;
                for (var i = 0; i < rows.Count; i++)
                {
                    make(rows[i]);
                    if ((i + 1) % eachFrame == 0) yield return Wait.NextFrame;
                }
            }
            finally { loading.Stop(); }
        }
    }
}
