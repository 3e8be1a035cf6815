using Game.Services;

namespace Game.Battle;

/// <summary>A stack is shown by one effect, however many buffs are in it.</summary>
public sealed partial class BuffCtrl
{
    private readonly Dictionary<int, SceneObject> effects = [];

    private void CreateOneEffect(Buff_alone row)
    {
        if (effects.GetValueOrDefault(row.BuffID).Exists() || LocalModelManager.Instance.Fx_fx.GetBeanById(row.FxId) is not { Path: { } path } fx)
            return;
        if (isRemoved || m_Entity.GetIsDead())
            return;
        var effect = effects[row.BuffID] = GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: true);
        GameTools.SetParentNormal(effect, m_Entity.GetKetNode(fx.Node) ?? GameNode.m_PoolParent);
        SoundManager.Instance?.PlayAtPos(fx.SoundID, effect.Transform.Position);
    }

    private void RemoveOneEffect(int buffid)
    {
        if (effects.Remove(buffid, out var effect))
            GameLogic.EffectCache(effect);
    }
}
