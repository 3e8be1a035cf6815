using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// What an achievement asks of a run: few hits, a fast victory or many kills. A class ends with the number of its condition.
/// </summary>
[Family]
public abstract partial class AchieveConditionBase
{
    private bool isFinished;

    public int ID => mData.achieveid;

    protected string[] mArgs { get; private set; } = [];

    protected LocalSave.AchieveDataOne mData { get; private set; } = null!;

    protected static BattleModuleData Battle => GameLogic.Hold.BattleData;

    /// <summary>How many arguments the row of the achievement must have, counting the target; 0 for any number.</summary>
    protected virtual int ArgumentCount => 0;

    public void Init(LocalSave.AchieveDataOne data)
    {
        mData = data;
        mArgs = data.mData?.CondTypeArgs ?? [];
        if (ArgumentCount > 0 && mArgs.Length != ArgumentCount)
            SdkManager.CrashReport(GetType().Name, $"Args.Length:{mArgs.Length} != {ArgumentCount}   !!!");
        OnInit();
    }

    public int GetMax() => mData.maxcount;

    [ForScripts]
    public int GetCurrent() => mData.currentcount;

    /// <summary>The limit that the screen shows during the battle; empty for none.</summary>
    public virtual string GetBattleMaxString() => "";

    /// <summary>Adds the progress of a run that is over.</summary>
    public void Excute() => LocalSave.Instance.Achieve_AddProgress(ID, RunProgress());

    [ForScripts]
    public void SetFinish() => isFinished = true;

    /// <summary>Whether the run has met the condition so far.</summary>
    public bool IsFinish() => isFinished || OnIsFinish();

    public string GetConditionString() => LanguageManager.Instance.GetLanguageByTID($"成就_条件{mData.mData?.CondType}", TextArguments());

    protected virtual void OnInit()
    {
    }

    protected abstract int RunProgress();

    protected virtual bool OnIsFinish() => false;

    protected abstract object[] TextArguments();

    protected int ReadNumber(int index)
    {
        if (int.TryParse(mArgs.ElementAtOrDefault(index), out var number))
            return number;
        SdkManager.CrashReport(GetType().Name, $"Args[{index}] is not a int type");
        return 0;
    }
}

/// <summary>Asks for few hits up to a room.</summary>
public sealed class AchieveCondition1001 : AchieveConditionBase
{
    private int lastRoom, maxHits;

    /// <summary>The hits that count: those of later rooms do no harm.</summary>
    public int HitCount => Battle.GetHittedCount(lastRoom);

    protected override int ArgumentCount => 3;

    public override string GetBattleMaxString() => $"{maxHits}";

    protected override void OnInit()
    {
        lastRoom = ReadNumber(1);
        maxHits = ReadNumber(2);
    }

    protected override int RunProgress() =>
        GameLogic.Release.Mode.GetCurrentRoomID() >= lastRoom && OnIsFinish() ? 1 : 0;

    protected override bool OnIsFinish() => HitCount <= maxHits;

    protected override object[] TextArguments() => [lastRoom, maxHits];
}

/// <summary>Asks for a fast victory.</summary>
public sealed class AchieveCondition1002 : AchieveConditionBase
{
    private int secondsToWin;

    protected override int ArgumentCount => 2;

    public override string GetBattleMaxString() => Utils.GetSecond2String(secondsToWin);

    protected override void OnInit() => secondsToWin = ReadNumber(1);

    protected override int RunProgress() => Battle.Win && OnIsFinish() ? 1 : 0;

    protected override bool OnIsFinish() => Battle.GetGameTime() <= secondsToWin;

    protected override object[] TextArguments()
    {
        var minutes = secondsToWin / 60;
        var seconds = secondsToWin % 60;
        return seconds == 0
            ? [LanguageManager.Instance.GetLanguageByTID("成就_时间分", minutes)]
            : [LanguageManager.Instance.GetLanguageByTID("成就_时间分秒", minutes, seconds)];
    }
}

/// <summary>Asks for kills of monsters.</summary>
public sealed class AchieveCondition1003 : AchieveConditionBase
{
    protected override int RunProgress() => Battle.GetKillMonsters();

    protected override object[] TextArguments() => [GetMax()];
}

/// <summary>Asks for kills of bosses.</summary>
public sealed class AchieveCondition1004 : AchieveConditionBase
{
    protected override int RunProgress() => Battle.GetKillBoss();

    protected override object[] TextArguments() => [GetMax()];
}

/// <summary>Asks for the defeat of a certain boss.</summary>
public sealed class AchieveCondition1005 : AchieveConditionBase
{
    private int entityID;

    protected override int ArgumentCount => 2;

    protected override void OnInit() => entityID = ReadNumber(1);

    protected override int RunProgress() => Battle.GetKillBoss(entityID);

    protected override object[] TextArguments() => [LanguageManager.Instance.GetMonsterName(entityID)];
}

/// <summary>Asks for many kills of one kind.</summary>
public sealed class AchieveCondition1006 : AchieveConditionBase
{
    private int entityID;

    protected override int ArgumentCount => 2;

    protected override void OnInit() => entityID = ReadNumber(1);

    protected override int RunProgress() => Battle.GetKillMonsters(entityID);

    protected override object[] TextArguments() => [LanguageManager.Instance.GetMonsterName(entityID), GetMax()];
}
