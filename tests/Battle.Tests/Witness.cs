using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>
/// Sees whether anything happens in a fight that does not happen without a skill: changes on the hero, buffs of his and of others,
/// bullets, hits, helpers, and things in the room.
/// </summary>
internal sealed class Witness
{
    private readonly EntityHero hero;
    private readonly HashSet<string> usual = [];
    private readonly List<Component> components = [];
    private Dictionary<string, string> before = [];
    private HashSet<string> now = [], lately = [];
    private bool learns = true, rests;

    public Witness(EntityHero hero)
    {
        this.hero = hero;
        hero.OnBuffUpdate += (holder, buff, came) => See($"buff {buff} {came} {holder == hero}");
        hero.OnBullet += bullet => See($"bullet {bullet}");
        hero.OnHitTarget += (_, _, hit) => See($"hit {hit.sourcetype} {hit.element} {hit.skillType} {hit.buffid} {hit.bulletdata?.weapon?.WeaponID}");
        hero.OnEquipSkillBuffUpdate += (skill, _, _, _) => See($"count of {skill}");
        hero.OnChangeHPAction += (_, _, _, change) => See(change > 0 ? "healed" : "hurt");
    }

    public bool HasNews { get; private set; }

    /// <summary>What it has seen so far always happens.</summary>
    public void Learn() => learns = false;

    /// <summary>From here on something new may happen.</summary>
    /// <param name="isOther">Whether it was another skill until now: what that one did may go on for a while, and is not new.</param>
    public void Begin(bool isOther = true)
    {
        lately = isOther ? now : [];
        now = [];
        before = FighterLook.Of(hero, listeners: false);
        HasNews = false;
        rests = false;
    }

    public void Rest() => rests = true;

    public void Look()
    {
        if (rests || HasNews)
            return;
        foreach (var (key, value) in FighterLook.Of(hero, listeners: false))
            HasNews |= !learns && !FighterLook.IsPassing(key) && before.GetValueOrDefault(key) != value;
        foreach (var helper in GameLogic.Release.Entity.GetSelfPartBodys(hero))
            See($"helper {helper.ClassID}");
        foreach (var pet in GameLogic.Release.Entity.GetBabys())
            See($"pet {pet.ClassID}");
        components.Clear();
        GameNode.m_PoolParent.SceneObject.GetComponentsInChildren(components);
        hero.SceneObject.GetComponentsInChildren(components);
        foreach (var component in components)
            if (component is SkillAloneAttrGoodBase or SkillAloneGoodCtrlBase or SkillCreateBase or EntityParentBase)
                See($"{component.GetType().Name} {component.SceneObject.Name}");
            else if (component is BulletBase shot && shot.m_Entity == hero)
                See($"shot {shot.WeaponID}");
    }

    private void See(string what)
    {
        now.Add(what);
        if (learns)
            usual.Add(what);
        else if (!rests)
            HasNews |= !usual.Contains(what) && !lately.Contains(what);
    }
}
