namespace Screens.Shared;

/// <summary>The lights of a window, one at a place: a new one takes the place of the last.</summary>
public sealed class Lights
{
    private readonly Dictionary<Transform, (EffectLoader Loader, int Effect)> lights = [];

    /// <summary>A light that is on already goes on as it is.</summary>
    /// <param name="isOn">Unset: puts it out.</param>
    public void Keep([IdOf("Fx_fx")] int effect, Transform place, bool isOn)
    {
        if (!isOn)
            Stop(place);
        else if (lights.GetValueOrDefault(place).Effect != effect)
            Play(effect, place);
    }

    public void Play([IdOf("Fx_fx")] int effect, Transform place)
    {
        var loader = lights.GetValueOrDefault(place).Loader ?? new();
        lights[place] = (loader, effect);
        loader.PlayUIEffect(effect, place);
    }

    public void Stop(Transform place)
    {
        if (!lights.TryGetValue(place, out var light))
            return;
        light.Loader.StopLoad();
        lights[place] = (light.Loader, 0);
    }

    public void StopAll()
    {
        foreach (var place in lights.Keys.ToArray())
            Stop(place);
    }
}
