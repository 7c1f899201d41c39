/*
 * Plays a sound and a burst of particles on the cell, looks once a frame whether any are left, and
 * calls back when they are gone, so that the caller can go on.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>Celebrates a print that has just been opened.</summary>
public sealed class GrowthCellUnlockEffectController : VeskaBehaviour
{
    internal Template effectTemplate = null!;

    public void Play(Action callback)
    {
        AudioManager.Instance.PlaySE(SEKey.SE_scene009);
        StartTask(Playing());

        IEnumerator Playing()
        {
            var effect = effectTemplate.Instantiate(Transform).GetComponent<ParticleSystem>()!;
            while (effect.IsAlive()) yield return Wait.NextFrame;
            callback();
        }
    }
}
