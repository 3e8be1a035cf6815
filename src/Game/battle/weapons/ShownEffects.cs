using Qel.Util;

namespace Game.Battle;

/// <summary>Effects that a weapon shows, at most until it is put away.</summary>
public sealed class ShownEffects(SequencePool time)
{
    private readonly List<OwnEffect> effects = [];

    /// <param name="seconds">How long it stays if nobody takes it away earlier.</param>
    public void Add(SceneObject? effect, float seconds)
    {
        if (effect is null)
            return;
        var shown = new OwnEffect();
        shown.ShowInRoom(effect);
        effects.Add(shown);
        // Its own clock must not take it away first.
        effect.GetComponent<AutoDespawn>()?.LastFor(seconds + 1);
        time.Get().Wait(seconds).Call(() =>
        {
            effects.Remove(shown);
            shown.End();
        });
    }

    public void Clear()
    {
        foreach (var shown in effects)
            shown.End();
        effects.Clear();
    }
}
