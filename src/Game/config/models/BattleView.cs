namespace TableTool;

/// <summary>
/// What rules in the tables ask about the running battle. These are the answers while there is none; a battle sets its own
/// view into <see cref="LocalModelManager.Battle"/>.
/// </summary>
public class BattleView
{
    /// <summary>The game mode of a run through a chapter.</summary>
    public const int LevelMode = 1001;

    /// <summary>Whether a battle has started and is not over. Meanwhile its rooms are kept.</summary>
    public virtual bool IsStarting => false;

    /// <summary>The chapter.</summary>
    public virtual int Stage => 1;

    /// <summary>The room, counted from 1; 0 while none is built.</summary>
    public virtual int Room => 0;

    /// <summary>What is being played: <see cref="LevelMode"/> or the kind of an activity.</summary>
    public virtual int GameMode => LevelMode;

    /// <summary>How many rooms were passed.</summary>
    [ForScripts]
    public virtual int Layer => 0;

    public virtual int ActiveID => 0;

    /// <summary>Whether the room is a special one: a shop, a god, a trader.</summary>
    public virtual bool IsSpecialRoom => false;

    /// <summary>Whether a pet still has its first skill to give.</summary>
    public virtual bool IsNeedBabyFirstSkill => false;

    /// <summary>The gods that the stage allows; none means all.</summary>
    public virtual IReadOnlyList<int> GodTypes => [];

    /// <summary>The hero; null when there is none.</summary>
    public virtual HeroView? Hero => null;
}

/// <summary>What rules in the tables ask about the hero in the battle.</summary>
public abstract class HeroView
{
    /// <summary>The learned skills with their levels.</summary>
    public abstract IReadOnlyDictionary<int, int> LearnedSkills { get; }

    /// <summary>What the spring offers the hero, and at which of its prices.</summary>
    public abstract IReadOnlyDictionary<int, int> SpringOffers { get; }

    /// <summary>Whether there is nothing to heal.</summary>
    public abstract bool IsWhole { get; }

    /// <summary>By how much the number of monsters is raised; 0.2 is a fifth.</summary>
    public abstract float EnemyNumPercent { get; }

    /// <summary>Tells the hero that the spring offers something that is not yet bought.</summary>
    public abstract void OfferSpring(int spring);

    public abstract bool CanLearnGodSkill(int type);

    public abstract bool IsSkillActive(int skill);

    /// <summary>Uses up the promise of a skill that a wizard comes. Returns whether there was one.</summary>
    public abstract bool TryTakePromisedWizard();
}
