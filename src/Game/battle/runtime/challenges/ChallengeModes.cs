using Engine.Ui;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>The hero has to finish the stage before the time is over.</summary>
public sealed class ChallengeMode101 : TimedChallenge
{
    protected override string OnGetSuccessString() => GetText("Challenge_Goal101", currenttime / 60);

    protected override string GetTimeText() => Utils.GetSecond2String(currenttime);

    protected override void OnTimeOver() => OnFailure();
}

/// <summary>The hero has to survive until the time is over.</summary>
public class ChallengeMode102 : TimedChallenge
{
    /// <summary>Whoever lies there when the time is over has not survived.</summary>
    protected override bool WaitsForHero => true;

    /// <summary>Nobody fights where the door is open. Else whoever stays in the first room would win.</summary>
    protected override bool IsWaiting => base.IsWaiting || GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() == true;

    protected override string OnGetSuccessString() => GetText("Challenge_Goal102", currenttime);

    protected override void OnTimeOver() => OnSuccess();
}

/// <summary>The hero has to kill a certain number of monsters before the time is over.</summary>
public sealed class ChallengeMode103 : TimedChallenge
{
    private const float SecondsToEnd = 0.5f;

    private int monstersKilled, monstersToKill;
    private Sequence? delayedEnd;
    private Label? textCountValue;

    protected override string TextPath => "Condition1/Text_Value";

    protected override string OnGetSuccessString() => GetText("Challenge_Goal103", alltime, monstersToKill);

    protected override void OnInit()
    {
        var parts = mData?.Split(',') ?? [];
        if (parts.Length < 2)
            SdkManager.CrashReport(GetType().Name, $"[{mData}] length < 2.");
        SetTime(ReadNumber(parts.ElementAtOrDefault(0), "strs[0]:"));
        monstersToKill = ReadNumber(parts.ElementAtOrDefault(1), "strs[1]:");
    }

    protected override void OnStart()
    {
        base.OnStart();
        textCountValue = FindLabel("Condition2/Text_Value");
        ShowCount();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        delayedEnd?.Kill();
    }

    protected override void OnMonsterDead()
    {
        monstersKilled++;
        ShowCount();
        if (monstersKilled >= monstersToKill && GameLogic.Hold.BattleData.TryDecide(Outcome.Won))
            delayedEnd = Tweens.After(SecondsToEnd, OnSuccess);
    }

    protected override void OnTimeOver() => OnFailure();

    private void ShowCount()
    {
        if (textCountValue.Exists())
            textCountValue.Text = $"{Math.Min(monstersKilled, monstersToKill)}/{monstersToKill}";
    }
}

/// <summary>The hero has to finish the stage. There is no further goal.</summary>
public sealed class ChallengeMode104 : ChallengeModeBase
{
    protected override string OnGetSuccessString() => GetText("Challenge_Goal104");
}
