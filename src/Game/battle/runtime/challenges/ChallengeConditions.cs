using Game.Services;

namespace Game.Battle;

/// <summary>A further rule of a challenge. Some only switch something off; others watch the battle and end it.</summary>
[Family]
public abstract partial class ChallengeConditionBase
{
    public const int Met = 1, Failed = 2;

    public int ID { get; private set; }

    public int Result { get; private set; } = Met;

    protected string mArg { get; private set; } = "";

    protected ChallengeModeBase mChallenge { get; private set; } = null!;

    public void Init(int id, string arg, ChallengeModeBase challenge)
    {
        ID = id;
        mArg = arg;
        mChallenge = challenge;
        OnInit();
    }

    public void Start() => OnStart();

    public void DeInit() => OnDeInit();

    [ForScripts]
    public void OnSuccess() => SetResult(Met);

    public void OnFailure() => SetResult(Failed);

    public string GetConditionString() => LanguageManager.Instance.GetLanguageByTID($"Challenge_Condition{ID}");

    protected virtual void OnInit()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    private void SetResult(int result)
    {
        Result = result;
        mChallenge.CheckCondition();
    }
}

/// <summary>The first hit ends the run.</summary>
public sealed class ChallengeCondition201 : ChallengeConditionBase
{
    private EntityHero? hero;

    protected override void OnStart()
    {
        hero = GameLogic.Self;
        if (hero is not null)
            hero.OnHitted += OnHitted;
    }

    protected override void OnDeInit()
    {
        if (hero is not null)
            hero.OnHitted -= OnHitted;
    }

    private void OnHitted(EntityBase? entity, long hit, HitStruct data) => OnFailure();
}

/// <summary>Forbids everything that heals the hero.</summary>
public sealed class ChallengeCondition202 : ChallengeConditionBase
{
    protected override void OnInit() => mChallenge.RecoverHP = false;
}

/// <summary>Monsters drop no experience.</summary>
public sealed class ChallengeCondition203 : ChallengeConditionBase
{
    protected override void OnInit() => mChallenge.DropExp = false;
}

/// <summary>Enemies hide in the dark.</summary>
public sealed class ChallengeCondition204 : ChallengeConditionBase
{
    protected override void OnInit() => mChallenge.SetMonsterHide(range: 8);
}

/// <summary>The hero does not attack.</summary>
public sealed class ChallengeCondition205 : ChallengeConditionBase
{
    protected override void OnInit() => mChallenge.AttackEnable = false;
}

/// <summary>The hero lays bombs in place of shooting. The argument is the number of seconds that he stands still for each.</summary>
public sealed class ChallengeCondition206 : ChallengeConditionBase
{
    protected override void OnInit()
    {
        if (!ValueHelper.ConvertFloat(mArg, out var burstSeconds))
            SdkManager.CrashReport(nameof(ChallengeCondition206), $"[{mArg}] is not a int value.");
        mChallenge.BombermanEnable = true;
        mChallenge.BombermanTime = burstSeconds;
    }
}
