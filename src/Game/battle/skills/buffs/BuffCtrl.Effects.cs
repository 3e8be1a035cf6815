/*
 * Keeps one OwnEffect for each buff ID, so that further buffs with the same ID add no second
 * effect while one is shown.
 */
using Game.Services;

namespace Game.Battle;

/// <summary>Shows each stack of buffs by a single effect.</summary>
public sealed partial class BuffCtrl
{
    private readonly Dictionary<int, OwnEffect> effects = [];

    private void CreateOneEffect(Buff_alone row)
    {
        if (!effects.TryGetValue(row.BuffID, out var ownEffect))
            effects[row.BuffID] = ownEffect = new();
        // A dead fighter, or one whose buffs have been removed, gets no new effect.
        if (ownEffect.Shown is not null || isRemoved || m_Entity.GetIsDead()
            || LocalModelManager.Instance.Fx_fx.GetBeanById(row.FxId) is not { Path: { } path } fx)
            return;
        var effect = ownEffect.Shown = GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: true);
        GameTools.SetParentNormal(effect, m_Entity.GetKetNode(fx.Node) ?? GameNode.m_PoolParent);
        SoundManager.Instance?.PlayAtPos(fx.SoundID, effect.Transform.Position);
    }

    /// <summary>
    /// Does nothing for an ID that never asked for an effect.
    /// </summary>
    private void RemoveOneEffect(int buffID) => effects.GetValueOrDefault(buffID)?.End();
}
