using Engine;
using Game.Services;

namespace Game.Battle;

/// <summary>What a buff changes on the fighter while it acts, and how that is seen.</summary>
public partial class BuffAloneBase
{
    /// <summary>What shows it, if it shows itself.</summary>
    protected SceneObject? effect { get; private set; }

    /// <summary>The last loss of attack.</summary>
    protected float reduceAttackValue { get; private set; }

    /// <summary>May change an attribute before it is given.</summary>
    protected virtual void OnGoodData(Goods_goods.GoodData goodData)
    {
    }

    protected virtual void OnEffectCreate(SceneObject effect)
    {
    }

    private void ExcuteAttributes()
    {
        foreach (var each in buff_data.GetAttributes(mSkillLevel))
        {
            var data = Goods_goods.CopyGoodData(each, false);
            if (data is { goodType: "Attack%", value: < 0 })
                data.value = reduceAttackValue = GameLogic.ReducedAttackFormula(m_Entity, data.value);
            OnGoodData(data);
            Hold(sign => Data.ExcuteAttributes(data.goodType, (long)data.value * sign));
        }
    }

    /// <summary>Colours the body, and marks it for those who ask.</summary>
    private void ExcuteAttribute()
    {
        if (buff_data.Attribute is not { Length: > 0 } element || !m_Entity.m_Body.Exists())
            return;
        var body = m_Entity.m_Body;
        if (GameLogic.GetElement(element) is var colour && colour is EElementType.eFire or EElementType.eIce)
            Hold(() => body.AddElement(colour), () => body.RemoveElement(colour));
        // The mark stays while another buff of the kind is left.
        Hold(() => body.AddElement(element), () =>
        {
            if (m_Entity.m_HPSlider is not { } bar || bar.GetBuffCount(element) == 0)
                body.RemoveElement(element);
        });
    }

    /// <summary>One of many shows as an icon at the health bar, another one as an effect on the body.</summary>
    private void CreateEffect()
    {
        if (buff_data.OverlapCount > 1)
        {
            var icon = buff_data.Attribute ?? "";
            Hold(() => m_Entity.AddUIBuffEffect(icon), () => m_Entity.RemoveUIBuffEffect(icon));
            return;
        }

        if (LocalModelManager.Instance.Fx_fx.GetBeanById(buff_data.FxId) is not { Path: { } path } row)
            return;
        var node = m_Entity.GetKetNode(row.Node);
        GameLogic.EffectGet(path, made =>
        {
            effect = made;
            GameLogic.TrySetAutoDespawnFunc(made, RemoveEffect);
            GameTools.SetParentNormal(made, node ?? GameNode.m_PoolParent);
            if (node is null)
                made.Transform.Position = m_Entity.position;
            OnEffectCreate(made);
            SoundManager.Instance?.PlayAtPos(row.SoundID, made.Transform.Position);
        });
        AtEnd(RemoveEffect);
    }

    private void RemoveEffect()
    {
        GameLogic.EffectCache(effect);
        effect = null;
    }
}
