namespace Game.Battle;

/// <summary>Strengthens its owner by how many enemies stand in it.</summary>
public abstract class CountingArea : SkillAloneAttrGoodBase
{
    private const string Icon = "Att_Attack";

    /// <summary>The owner whose kills this area follows; null when its time is over.</summary>
    private EntityBase? owner;
    private Goods_goods.GoodData? attribute;
    [IdOf("Fx_fx")] private int lastingEffect;
    [IdOf("Fx_fx")] private int startEffect;
    private SceneObject? shownEffect;

    protected List<EntityBase> targetList { get; } = [];

    protected int count { get; private set; }

    /// <summary>
    /// Arguments: hit ratio, size, the owner's attribute, how many enemies count, seconds, the effects when it comes and while it lasts.
    /// </summary>
    protected override void OnInit()
    {
        OnAutoDestroy();
        SetSize(GetArgs<int>(1));
        attribute = GetArgs<string>(2) is { Length: > 0 } text ? Goods_goods.GetGoodData(text) : null;
        count = GetArgs<int>(3);
        startEffect = GetArgs<int>(5);
        lastingEffect = GetArgs<int>(6);
        var seconds = GetArgs<float>(4);
        if (seconds > 0)
            SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(seconds, OnAutoDestroy);
        owner = m_Entity;
        if (owner.Exists())
            owner.OnMonsterDeadAction += ResetAttribute;
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity != m_Entity)
            ModifyAttribute(entity);
    }

    protected override void TriggerExit(EntityBase entity) => ResetAttribute(entity);

    /// <summary>Called when somebody has come in.</summary>
    protected abstract void ModifyAttribute(EntityBase entity);

    /// <summary>Called when somebody has left the area, or died in it.</summary>
    protected abstract void ResetAttribute(EntityBase entity);

    protected override void OnDisable() => OnAutoDestroy();

    protected override void OnAutoDestroy()
    {
        if (owner is not null)
            owner.OnMonsterDeadAction -= ResetAttribute;
        owner = null;
    }

    protected static bool ShouldCount(EntityBase entity) => entity.IsAlive() && !entity.IsTombstone;

    protected void Strengthen()
    {
        GameLogic.AddUIBuffEffect(Icon);
        GameLogic.ModifyAttributes(m_Entity, attribute, undo: false, force: true);
        if (!m_Entity.Exists())
            return;
        if (startEffect != 0)
            m_Entity.PlayEffect(startEffect);
        if (lastingEffect != 0 && shownEffect is null)
            m_Entity.PlayEffect(lastingEffect, useMap: false, onLoaded: effect => shownEffect = effect);
    }

    protected void Weaken(bool isLast)
    {
        GameLogic.RemoveUIBuffEffect(Icon);
        GameLogic.ModifyAttributes(m_Entity, attribute, undo: true, force: true);
        if (!isLast)
            return;
        GameLogic.EffectCache(shownEffect);
        shownEffect = null;
    }
}

/// <summary>Strengthens its owner once for each enemy in it, up to a limit.</summary>
public sealed class ChangeGoodArea : CountingArea
{
    protected override void ModifyAttribute(EntityBase entity)
    {
        CheckDead();
        if (targetList.Count >= count || targetList.Contains(entity) || !ShouldCount(entity))
            return;
        targetList.Add(entity);
        Strengthen();
    }

    protected override void ResetAttribute(EntityBase entity)
    {
        RemoveTarget(targetList.IndexOf(entity));
        CheckDead();
    }

    protected override void OnAutoDestroy()
    {
        for (var i = targetList.Count - 1; i >= 0; i--)
            RemoveTarget(i);
        base.OnAutoDestroy();
    }

    private void CheckDead()
    {
        for (var i = targetList.Count - 1; i >= 0; i--)
            if (!targetList[i].IsAlive())
                RemoveTarget(i);
    }

    private void RemoveTarget(int index)
    {
        if (index < 0)
            return;
        targetList.RemoveAt(index);
        Weaken(isLast: targetList.Count == 0);
    }
}

/// <summary>Strengthens its owner while enough enemies stand in it. If the number for that is 0, only while nobody stands in it.</summary>
public sealed class CheckTargetArea : CountingArea
{
    private bool isAdded;

    protected override void OnInit()
    {
        base.OnInit();
        CheckCount();
    }

    protected override void ModifyAttribute(EntityBase entity)
    {
        if (targetList.Contains(entity) || !ShouldCount(entity))
            return;
        targetList.Add(entity);
        CheckCount();
    }

    protected override void ResetAttribute(EntityBase entity)
    {
        if (targetList.Remove(entity))
            CheckCount();
    }

    protected override void OnAutoDestroy()
    {
        targetList.Clear();
        SetStrong(false);
        base.OnAutoDestroy();
    }

    private void CheckCount()
    {
        targetList.RemoveAll(static entity => !entity.IsAlive());
        SetStrong(count == 0 ? targetList.Count == 0 : targetList.Count >= count);
    }

    private void SetStrong(bool isStrong)
    {
        if (isStrong == isAdded)
            return;
        isAdded = isStrong;
        if (isStrong)
            Strengthen();
        else
            Weaken(isLast: true);
    }
}
