using Game.Core;
using Game.Net;
using Game.Services;
using static Game.App.NotifyConst.MatchDefenceTime;

namespace Game.Battle;

/// <summary>Where a match shows its time, and both players.</summary>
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

    /// <summary>The time is over: nobody has to get up again.</summary>
    void End();
}

/// <summary>
/// A defence against another player who fights elsewhere: at the end the higher score wins. Both draw the same rooms from one seed.
/// </summary>
public sealed class ChallengeMode106 : TimedChallenge
{
    /// <summary>Seconds to wait for the server's word at the end.</summary>
    private const float Patience = 2;

    private IMatchScreen? screen;
    private Sequence? patience;
    private bool isOver;
    private XRandom? random;
    private int roomIDsRow;

    protected override bool InRealTime => true;

    protected override string OnGetSuccessString() => Text("Challenge_Goal106", currenttime);

    protected override void OnInit()
    {
        base.OnInit();
        Begin(MatchDefenceTimeSocketCtrl.Instance.Seed);
    }

    protected override void OnStart()
    {
        screen = mParent?.GetComponent<IMatchScreen>();
        base.OnStart();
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
                Begin(seed);
                break;
            case (MatchDefenceTime_me_updatename, string name):
                screen?.SetMeName(name);
                break;
            case (MatchDefenceTime_other_updatename, string name):
                screen?.SetOtherName(name);
                break;
            case (MatchDefenceTime_me_updatescore, int score):
                // Whatever is still picked up counts no more.
                if (!isOver)
                    screen?.SetMeScore(score);
                break;
            case (MatchDefenceTime_end, int score):
                screen?.SetMeScore(score);
                Finish();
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
        patience?.Kill();
    }

    /// <summary>The clocks of both players differ a little. So that not both win, the server says which points still count.</summary>
    protected override void OnTimeOver()
    {
        isOver = true;
        var match = MatchDefenceTimeSocketCtrl.Instance;
        match.Send(MatchMessageType.eGameEnd, 0);
        if (match.IsConnected)
            patience = Tweens.New().RealTime().Wait(Patience).Call(Finish);
        else
            Finish();
    }

    private void Finish()
    {
        StopClock();
        patience?.Kill();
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

    private void Begin(long seed)
    {
        random = new(seed);
        random.nextInt(0, 3);
        roomIDsRow = 0;
    }
}
