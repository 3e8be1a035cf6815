namespace Game.Battle;

/// <summary>Strengthens its owner by how many enemies stand in it.</summary>
public abstract class CountingArea : SkillAloneAttrGoodBase
{
    private const string Icon = "Att_Attack";

    private readonly List<EntityBase> enemiesInside = [];

    /// <summary>The owner whose kills this area follows; null when its time is over.</summary>
    private EntityBase? owner;
    private Goods_goods.GoodData? attribute;
    [IdOf("Fx_fx")] private int lastingEffect;
    [IdOf("Fx_fx")] private int startEffect;
    private SceneObject? shownEffect;

    /// <summary>How many enemies count.</summary>
    private int count;

    /// <summary>How often the owner has the attribute now.</summary>
    private int strength;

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
            owner.OnMonsterDeadAction += RemoveEnemy;
        UpdateStrength();
    }

    /// <summary>How often the owner gets the attribute.</summary>
    /// <param name="enemies">How many enemies stand in the area.</param>
    /// <param name="count">The number that its maker has set.</param>
    protected abstract int GetStrength(int enemies, int count);

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity == m_Entity || !entity.IsAlive() || entity.IsTombstone || enemiesInside.Contains(entity))
            return;
        enemiesInside.Add(entity);
        UpdateStrength();
    }

    protected override void TriggerExit(EntityBase entity) => RemoveEnemy(entity);

    protected override void OnDisable() => OnAutoDestroy();

    protected override void OnAutoDestroy()
    {
        enemiesInside.Clear();
        SetStrength(0);
        if (owner is not null)
            owner.OnMonsterDeadAction -= RemoveEnemy;
        owner = null;
    }

    /// <summary>Forgets an enemy who has left the area, or died.</summary>
    private void RemoveEnemy(EntityBase entity)
    {
        if (enemiesInside.Remove(entity))
            UpdateStrength();
    }

    private void UpdateStrength()
    {
        enemiesInside.RemoveAll(static entity => !entity.IsAlive());
        SetStrength(GetStrength(enemiesInside.Count, count));
    }

    private void SetStrength(int value)
    {
        while (strength < value)
        {
            strength++;
            Strengthen();
        }

        while (strength > value)
        {
            strength--;
            Weaken();
        }
    }

    private void Strengthen()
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

    private void Weaken()
    {
        GameLogic.RemoveUIBuffEffect(Icon);
        GameLogic.ModifyAttributes(m_Entity, attribute, undo: true, force: true);
        if (strength > 0)
            return;
        GameLogic.EffectCache(shownEffect);
        shownEffect = null;
    }
}

/// <summary>Strengthens its owner once for each enemy in it, up to a limit.</summary>
public sealed class ChangeGoodArea : CountingArea
{
    protected override int GetStrength(int enemies, int count) => Math.Min(enemies, count);
}

/// <summary>Strengthens its owner while enough enemies stand in it. If the number for that is 0, only while nobody stands in it.</summary>
public sealed class CheckTargetArea : CountingArea
{
    protected override int GetStrength(int enemies, int count)
    {
        var isEnough = count == 0 ? enemies == 0 : enemies >= count;
        return isEnough ? 1 : 0;
    }
}
