using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>What the hero does the moment that he gets it, for all to see and hear.</summary>
public abstract class HeroStunt([IdOf("Sound_sound")] int sound) : SkillAloneBase
{
    /// <summary>For how many seconds its effect is seen.</summary>
    protected abstract float Shown { get; }

    protected override void OnInstall()
    {
        if (GameLogic.Self is not { } hero)
            return;
        Act(hero);
        // Whoever takes the battle up again has seen it.
        if (LocalSave.Instance.Resumption.IsDue())
            return;
        Show(hero);
        SoundManager.Instance?.PlayUI(sound);
    }

    protected abstract void Act(EntityHero hero);

    protected void Show(EntityHero hero) =>
        hero.PlayEffect(m_SkillData.SkillID, onLoaded: shown => GameLogic.EffectAutoDestroy(shown, Shown));
}

/// <summary>Nobody sees the hero.</summary>
public sealed class SkillAlone9000200() : HeroStunt(5200011)
{
    protected override float Shown => Number(1, m_SkillData.Args is { Length: > 1 } ? 0 : 5);

    protected override void Act(EntityHero hero) => Hold(() => hero.m_Body?.SetRender(false), () => hero.m_Body?.SetRender(true));
}

/// <summary>He jumps ahead, but not out of the room.</summary>
public sealed class SkillAlone9000201() : HeroStunt(5200012)
{
    protected override float Shown => GetInt("delaytime");

    protected override void Act(EntityHero hero)
    {
        var goal = hero.position + Utils.GetDirection(hero.eulerAngles.Y) * GetFloat("distance");
        hero.SetPosition(GameLogic.Release.MapCreatorCtrl.GetMapPos(goal, 0));
    }
}

/// <summary>All monsters lose half of their health, bosses a fifth.</summary>
public sealed class SkillAlone9000202() : HeroStunt(5200013)
{
    protected override float Shown => Number(1, m_SkillData.Args is { Length: > 1 } ? 0 : 5);

    protected override void Act(EntityHero hero)
    {
        foreach (var entity in GameLogic.Release.Entity.GetEntities().ToArray())
            if (entity.Exists() && !entity.IsBaby && !entity.GetIsDead())
                entity.OnReduceHP(entity, -entity.m_EntityData.CurrentHP / (entity.IsBoos ? 5 : 2), null, false);
    }
}

/// <summary>He recovers a little each second, until the twentieth; in a battle that is taken up again there are as many left as before.</summary>
public sealed class SkillAlone9000203() : HeroStunt(5200014)
{
    private const int Last = 20, Part = 20;

    protected override float Shown => GetFloat("delayTime");

    protected override void Act(EntityHero hero)
    {
        var notes = LocalSave.Instance.Notes;
        var count = LocalSave.Instance.Resumption.IsDue() ? notes[ClassName] : GetCount();
        var isOver = count == Last;
        Every(1, () =>
        {
            if (isOver)
                return;
            count++;
            notes[ClassName] = count;
            isOver = count == Last;
            if (!isOver)
                hero.OnReduceHP(null, hero.m_EntityData.CurrentHP / Part, null, false);
        });
    }
}
