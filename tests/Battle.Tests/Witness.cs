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

    /// <summary>Helpers whom another skill has called.</summary>
    private List<EntityPartBodyBase> followers = [];

    private HashSet<string> now = [], lately = [];
    private bool learns = true, rests;

    public Witness(EntityHero hero)
    {
        this.hero = hero;
        hero.OnBuffUpdate += (holder, buff, came) =>
        {
            if (came)
                See($"buff {buff} {holder == hero}");
        };
        hero.OnBullet += bullet => See($"bullet {bullet}");
        hero.OnHitTarget += (_, _, hit) =>
        {
            var shot = hit.bulletdata is { } bullet ? $"{bullet.weapon?.WeaponID} {hit.before_hit}" : "";
            See($"hit {hit.sourcetype} {hit.element} {hit.skillType} {hit.buffid} {shot}");
        };
        hero.OnEquipSkillBuffUpdate += (skill, _, _, _) => See($"count of {skill}");
        hero.OnShieldAbsorptionValueUpdate += (kind, _) => See($"shield {kind}");
        hero.OnChangeHPAction += (_, _, _, change) =>
        {
            // The hearts that monsters drop heal less.
            if (change > hero.m_EntityData.MaxHP / 5)
                See("healed");
        };
    }

    public bool HasNews { get; private set; }

    /// <summary>What it has seen so far always happens.</summary>
    public void Learn() => learns = false;

    /// <summary>From here on something new may happen.</summary>
    /// <param name="isOther">Whether it was another skill until now: what that one did may go on for a while, and is not new.</param>
    public void Begin(bool isOther = true)
    {
        if (isOther)
            followers = GameLogic.Release.Entity.GetSelfPartBodys(hero);
        lately = isOther ? now : [];
        now = [];
        before = FighterLook.Of(hero, listeners: false);
        HasNews = false;
        rests = false;
    }

    public void Rest() => rests = true;

    public void Look()
    {
        if (rests)
            return;
        if (!HasNews && !learns)
            HasNews = FighterLook.Of(hero, listeners: false)
                .Any(number => !FighterLook.IsPassing(number.Key) && before.GetValueOrDefault(number.Key) != number.Value);
        foreach (var helper in GameLogic.Release.Entity.GetSelfPartBodys(hero).Except(followers))
            See($"helper {helper.ClassID}");
        foreach (var pet in GameLogic.Release.Entity.GetBabys())
            See($"pet {pet.ClassID}");
        components.Clear();
        GameNode.m_PoolParent.SceneObject.GetComponentsInChildren(components);
        GameNode.m_PoolMapParent.SceneObject.GetComponentsInChildren(components);
        hero.SceneObject.GetComponentsInChildren(components);
        foreach (var component in components)
            if (component is SkillAloneAttrGoodBase or SkillAloneGoodCtrlBase or SkillCreateBase or EntityParentBase or FireballMoveCtr)
                See($"{component.GetType().Name} {component.SceneObject.Name}");
    }

    private void See(string what)
    {
        now.Add(what);
        if (rests)
            return;
        if (learns)
            usual.Add(what);
        else
            HasNews |= !usual.Contains(what) && !lately.Contains(what);
    }
}
