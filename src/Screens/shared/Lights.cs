namespace Screens.Shared;

/// <summary>The light effects of a window, at most one on each node. A new effect replaces the last one of its node.</summary>
public sealed class Lights
{
    private readonly Dictionary<Transform, (EffectLoader Loader, int Effect)> lights = [];

    /// <summary>Turns the light of a node on or off. A light that already shines is not started again.</summary>
    public void Show([IdOf("Fx_fx")] int effectID, Transform node, bool isOn)
    {
        if (!isOn)
            Stop(node);
        else if (lights.GetValueOrDefault(node).Effect != effectID)
            Play(effectID, node);
    }

    public void Play([IdOf("Fx_fx")] int effectID, Transform node)
    {
        var loader = lights.GetValueOrDefault(node).Loader ?? new();
        lights[node] = (loader, effectID);
        loader.PlayUIEffect(effectID, node);
    }

    public void Stop(Transform node)
    {
        if (!lights.TryGetValue(node, out var light))
            return;
        light.Loader.StopLoad();
        lights[node] = (light.Loader, 0);
    }

    public void StopAll()
    {
        foreach (var node in lights.Keys.ToArray())
            Stop(node);
    }
}
