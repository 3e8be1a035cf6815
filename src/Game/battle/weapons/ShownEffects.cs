using Qel.Util;

namespace Game.Battle;

/// <summary>Effects that a weapon shows, at most until it is put away.</summary>
public sealed class ShownEffects(SequencePool time)
{
    private readonly List<SceneObject> effectList = [];

    /// <param name="seconds">How long it stays if nobody takes it away earlier.</param>
    public void Add(SceneObject? effect, float seconds)
    {
        if (effect is null)
            return;
        effectList.Add(effect);
        // Its own clock must not take it away first.
        effect.GetComponent<AutoDespawn>()?.LastFor(seconds + 1);
        time.Get().Wait(seconds).Call(() => Remove(effect));
    }

    public void Clear()
    {
        for (var i = effectList.Count - 1; i >= 0; i--)
            Remove(effectList[i]);
    }

    private void Remove(SceneObject effect)
    {
        if (effectList.Remove(effect))
            GameLogic.EffectCache(effect);
    }
}
