using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Does something at the moment when the hero gets the skill, with an effect and a sound.</summary>
public abstract class HeroStunt([IdOf("Sound_sound")] int sound) : SkillAloneBase
{
    /// <summary>How many seconds the effect is shown.</summary>
    protected abstract float EffectSeconds { get; }

    protected override void OnInstall()
    {
        if (GameLogic.Self is not { } hero)
            return;
        Act(hero);
        // In a battle that is taken up again the player has seen it already.
        if (LocalSave.Instance.Resumption.CheckOffer())
            return;
        Show(hero);
        SoundManager.Instance?.PlayUI(sound);
    }

    protected abstract void Act(EntityHero hero);

    protected void Show(EntityHero hero) =>
        hero.PlayEffect(m_SkillData.SkillID, onLoaded: loaded => GameLogic.EffectCache(loaded, EffectSeconds));
}

/// <summary>Makes the hero invisible.</summary>
public sealed class SkillAlone9000200() : HeroStunt(sound: 5200011)
{
    protected override float EffectSeconds => GetArgNumber(1, m_SkillData.Args is { Length: > 1 } ? 0 : 5);

    protected override void Act(EntityHero hero) => Hold(() => hero.m_Body?.SetRender(false), () => hero.m_Body?.SetRender(true));
}

/// <summary>The hero jumps ahead, but not out of the room.</summary>
public sealed class SkillAlone9000201() : HeroStunt(sound: 5200012)
{
    protected override float EffectSeconds => GetInt("delaytime");

    protected override void Act(EntityHero hero)
    {
        var goal = hero.position + Utils.GetDirection(hero.eulerAngles.Y) * GetFloat("distance");
        hero.SetPosition(GameLogic.Release.MapCreatorCtrl.GetMapPos(goal, offset: 0));
    }
}

/// <summary>All monsters lose half of their health, bosses a fifth.</summary>
public sealed class SkillAlone9000202() : HeroStunt(sound: 5200013)
{
    protected override float EffectSeconds => GetArgNumber(1, m_SkillData.Args is { Length: > 1 } ? 0 : 5);

    protected override void Act(EntityHero hero)
    {
        foreach (var entity in GameLogic.Release.Entity.GetEntities().ToArray())
        {
            if (!entity.IsAlive() || entity.IsBaby)
                continue;
            var health = entity.m_EntityData.CurrentHP;
            var divisor = entity.IsBoos ? 5 : 2;
            Debug.LogFormat("entity name:{0},hp:{1},Type:{2}", entity._name, health, entity.Type);
            entity.OnReduceHP(entity, -health / divisor);
        }
    }
}

/// <summary>
/// The hero recovers a little in each of twenty seconds. In a battle that is taken up again there are as many seconds left as before.
/// </summary>
public sealed class SkillAlone9000203() : HeroStunt(sound: 5200014)
{
    private const int LastSecond = 20, HealthDivisor = 20;

    protected override float EffectSeconds => GetFloat("delayTime");

    protected override void Act(EntityHero hero)
    {
        var notes = LocalSave.Instance.Notes;
        var isResumed = LocalSave.Instance.Resumption.CheckOffer();
        var passedSeconds = isResumed ? notes[ClassName] : GetCount();
        var isOver = isResumed && passedSeconds == LastSecond;
        Every(1, () =>
        {
            if (isOver)
                return;
            passedSeconds++;
            notes[ClassName] = passedSeconds;
            isOver = passedSeconds == LastSecond;
            if (!isOver)
                hero.OnReduceHP(entity: null, hero.m_EntityData.CurrentHP / HealthDivisor);
        });
    }
}
