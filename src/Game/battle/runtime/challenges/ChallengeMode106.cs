using Game.Core;
using Game.Net;
using Game.Services;
using static Game.App.NotifyConst.MatchDefenceTime;

namespace Game.Battle;

/// <summary>The screen that shows the time and both players of a match.</summary>
public interface IMatchScreen
{
    /// <summary>Whether this player has the higher score; with the same score both lose.</summary>
    bool isWin();

    void SetTime(int seconds);

    void SetMeName(string name);

    void SetOtherName(string name);

    void SetMeScore(int score);

    void SetOtherScore(int score);

    void ShowInfo(string eventName, object? body);

    /// <summary>Called when the time is over, and the hero need not be revived any more.</summary>
    void End();
}

/// <summary>
/// A defence against another player who fights elsewhere: at the end the higher score wins. Both draw the same rooms from one seed.
/// </summary>
public sealed class ChallengeMode106 : TimedChallenge
{
    /// <summary>Seconds to wait for the final score of the server.</summary>
    private const float MaxWaitSeconds = 2;

    /// <summary>Seconds for which the player can read what counts.</summary>
    private const float GoalSeconds = 5;

    private IMatchScreen? screen;
    private Sequence? scoreTimeout;
    private bool isOver;
    private XRandom? random;
    private int roomIDsRow;

    protected override bool UsesRealTime => true;

    protected override bool WaitsForHero => false;

    protected override string OnGetSuccessString() => GetText("Challenge_Goal106", alltime);

    protected override void OnInit()
    {
        base.OnInit();
        BeginDraws(MatchDefenceTimeSocketCtrl.Instance.Seed);
    }

    protected override void OnStart()
    {
        screen = mParent?.GetComponent<IMatchScreen>();
        base.OnStart();
        TipsUIManager.Instance.ShowTime(GetSuccessString(), GoalSeconds);
        var match = MatchDefenceTimeSocketCtrl.Instance;
        screen?.SetMeName(match.myname);
        screen?.SetOtherName(match.OtherName);
        screen?.SetMeScore(0);
        screen?.SetOtherScore(0);
    }

    protected override void ShowTime() => screen?.SetTime(Math.Max(0, currenttime));

    protected override void OnSendEvent(string eventName, object? body)
    {
        switch (eventName, body)
        {
            case (MatchDefenceTime_set_random_seed, long seed):
                BeginDraws(seed);
                break;
            case (MatchDefenceTime_me_updatename, string name):
                screen?.SetMeName(name);
                break;
            case (MatchDefenceTime_other_updatename, string name):
                screen?.SetOtherName(name);
                break;
            case (MatchDefenceTime_me_updatescore, int score):
                // Points after the end do not count.
                if (!isOver)
                    screen?.SetMeScore(score);
                break;
            case (MatchDefenceTime_end, int score):
                screen?.SetMeScore(score);
                EndMatch();
                break;
            case (MatchDefenceTime_other_updatescore, int score):
                screen?.SetOtherScore(score);
                break;
            case (MatchDefenceTime_other_dead or MatchDefenceTime_other_learn_skill or MatchDefenceTime_other_reborn, _):
                screen?.ShowInfo(eventName, body);
                break;
        }
    }

    protected override object? OnGetEvent(string eventName)
    {
        switch (eventName)
        {
            case MatchDefenceTime_get_random_roomid_row:
                return roomIDsRow;
            case MatchDefenceTime_get_xrandom:
                return random;
            case MatchDefenceTime_get_random_int when random is not null:
                return random.nextInt();
            case MatchDefenceTime_get_random_int:
                SdkManager.CrashReport(nameof(ChallengeMode106), "OnGetEvent get_random_int mRandom is null.");
                return null;
            default:
                return null;
        }
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        scoreTimeout?.Kill();
    }

    /// <summary>
    /// Waits for the final score of the server. The clocks of the players differ a little, and without it both might win.
    /// </summary>
    protected override void OnTimeOver()
    {
        isOver = true;
        var match = MatchDefenceTimeSocketCtrl.Instance;
        match.Send(MatchMessageType.eGameEnd, 0);
        if (match.IsConnected)
            scoreTimeout = Tweens.New().InRealTime().Wait(MaxWaitSeconds).Call(EndMatch);
        else
            EndMatch();
    }

    private void EndMatch()
    {
        StopClock();
        scoreTimeout?.Kill();
        MatchDefenceTimeSocketCtrl.Instance.Close();
        var lastScreen = screen;
        var isWon = screen?.isWin() == true;
        isOver = true;
        screen = null;
        lastScreen?.End();
        if (isWon)
            OnSuccess();
        else
            OnFailure();
    }

    private void BeginDraws(long seed)
    {
        random = new(seed);
        // The result is not used, but the draw belongs to the order of the match's random numbers.
        random.nextInt(0, 3);
        roomIDsRow = 0;
    }
}
