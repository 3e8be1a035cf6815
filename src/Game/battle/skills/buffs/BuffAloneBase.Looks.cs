using Game.Services;

namespace Game.Battle;

/// <summary>What a buff changes on the fighter: attributes, the body's colour, and an icon or an effect.</summary>
public partial class BuffAloneBase
{
    /// <summary>The changes of attributes. Entries beyond <see cref="changeCount"/> are from earlier uses.</summary>
    private readonly List<Goods_goods.GoodData> changes = [];

    private readonly OwnEffect ownEffect = new();
    private int changeCount;
    private bool hasElementMark;
    private EElementType changeElement;
    private string icon = "";
    private Action? removeEffect;

    /// <summary>The effect that shows the buff, if it has one.</summary>
    protected SceneObject? effect => ownEffect.Shown;

    /// <summary>By how much the buff has reduced the fighter's attack.</summary>
    protected float reduceAttackValue { get; private set; }

    private string Element => buff_data.Attribute ?? "";

    /// <summary>May change an attribute before it is given.</summary>
    protected virtual void OnGoodData(Goods_goods.GoodData goodData)
    {
    }

    protected virtual void OnEffectCreate(SceneObject effect)
    {
    }

    private void ApplyAttributes()
    {
        foreach (var template in buff_data.GetAttributes(mSkillLevel))
        {
            if (changeCount == changes.Count)
                changes.Add(Goods_goods.CopyGoodData(template, isInverse: false));
            var change = changes[changeCount];
            changeCount++;
            change.goodType = template.goodType;
            change.value = template.value;
            change.percent = template.percent;
            if (change is { goodType: "Attack%", value: < 0 })
                change.value = reduceAttackValue = GameLogic.ReducedAttackFormula(m_Entity, change.value);
            OnGoodData(change);
            Data.ExcuteAttributes(change.goodType, (long)change.value);
        }
    }

    private void UndoAttributes()
    {
        while (changeCount > 0)
        {
            changeCount--;
            var change = changes[changeCount];
            Data.ExcuteAttributes(change.goodType, -(long)change.value);
        }
    }

    /// <summary>Colours the body, and marks it with the element for other classes.</summary>
    private void ExecuteAttribute()
    {
        if (Element == "" || m_Entity.m_Body is not { } body || !body.Exists())
            return;
        hasElementMark = true;
        body.AddElement(Element);
        var element = GameLogic.GetElement(Element);
        changeElement = element is EElementType.eFire or EElementType.eIce ? element : EElementType.eNone;
        if (changeElement != EElementType.eNone)
            body.AddElement(changeElement);
    }

    private void RemoveElement()
    {
        var body = hasElementMark ? m_Entity.m_Body : null;
        hasElementMark = false;
        if (body is null)
            return;
        if (changeElement != EElementType.eNone)
            body.RemoveElement(changeElement);
        body.RemoveElement(Element);
    }

    /// <summary>Shows the buff: as an icon at the health bar if it can stack, else as an effect on the body.</summary>
    private void CreateEffect()
    {
        if (buff_data.OverlapCount > 1)
        {
            icon = Element;
            m_Entity.AddUIBuffEffect(icon);
            return;
        }

        if (LocalModelManager.Instance.Fx_fx.GetBeanById(buff_data.FxId) is not { Path: { } path } row)
            return;
        var node = m_Entity.GetKetNode(row.Node);
        var effect = ownEffect.Shown = GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: true);
        GameLogic.TrySetAutoDespawnFunc(effect, removeEffect ??= RemoveEffect);
        GameTools.SetParentNormal(effect, node ?? GameNode.m_PoolParent);
        if (node is null)
            effect.Transform.Position = m_Entity.position;
        OnEffectCreate(effect);
        SoundManager.Instance?.PlayAtPos(row.SoundID, effect.Transform.Position);
    }

    private void RemoveEffect()
    {
        if (icon != "")
            m_Entity.RemoveUIBuffEffect(icon);
        icon = "";
        ownEffect.End();
    }
}
