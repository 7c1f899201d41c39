using Engine;

namespace Tessin;

/// <summary>Shows the light that a swung weapon draws, by the element and strength of the blow. Sits on the weapon.</summary>
public sealed class TrailManager : VeskaBehaviour
{
    public sealed class Setting
    {
        public Elements.Type element;
        public int level;
        public List<Template> templates = [];
    }

    public List<Setting> settings = [];

    readonly List<TrailController> trails = [];
    Setting? currentSetting;

    public void Play(Elements.Type element, int level)
    {
        if (currentSetting is { } current && current.element == element && current.level == level)
        {
            foreach (var trail in trails) trail.Play();
            return;
        }
        Clean();
        currentSetting = GetSetting(element, level);
        // New trails start by themselves.
        foreach (var template in currentSetting?.templates ?? []) trails.Add(template.Instantiate(Transform).GetComponent<TrailController>()!);
    }

    /// <summary>Lets them fade.</summary>
    public void Stop()
    {
        foreach (var trail in trails) trail.Stop();
    }

    public void Clean()
    {
        foreach (var trail in trails) trail.SceneObject.Destroy();
        trails.Clear();
        currentSetting = null;
    }

    public Setting? GetSetting(Elements.Type element, int level) => settings.Find(s => s.element == element && s.level == level);
}

/// <summary>One trail with the sparks that belong to it.</summary>
public sealed class TrailController : VeskaBehaviour
{
    public float fadeTime = 0.5f;
    public List<WeaponTrail> weaponTrails = [];
    public List<ParticleSystem> particles = [];

    public void Play()
    {
        foreach (var trail in weaponTrails) trail.Play();
        foreach (var particle in particles) particle.Play();
    }

    public void Stop()
    {
        foreach (var trail in weaponTrails) trail.FadeOut(fadeTime);
        foreach (var particle in particles) particle.Stop();
    }
}
