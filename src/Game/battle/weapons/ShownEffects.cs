using Qel.Util;

namespace Game.Battle;

/// <summary>The effects of a weapon. They end with the weapon at the latest.</summary>
public sealed class ShownEffects(SequencePool sequences)
{
    private readonly List<OwnEffect> effects = [];

    /// <param name="seconds">Seconds until the effect ends, unless it is cleared before that.</param>
    public void Add(SceneObject? effect, float seconds)
    {
        if (effect is null)
            return;
        var shownEffect = new OwnEffect();
        shownEffect.ShowInRoom(effect);
        effects.Add(shownEffect);
        // The effect must not end by itself before its seconds are over.
        effect.GetComponent<AutoDespawn>()?.SetSecondsLeft(seconds + 1);
        sequences.Get().Wait(seconds).Call(() =>
        {
            effects.Remove(shownEffect);
            shownEffect.End();
        });
    }

    public void Clear()
    {
        foreach (var effect in effects)
            effect.End();
        effects.Clear();
    }
}
