using Game.Core;
using Game.Services;

namespace Game.Battle;

/// <summary>A defence against another player who fights elsewhere: at the end the higher score wins. Both draw the same rooms from one seed.</summary>
public sealed class ChallengeMode106 : TimedChallenge
{
    private XRandom? mRandom;
    private int roomids_index;

    protected override string OnGetSuccessString() => Text("Challenge_Goal106", currenttime);

    protected override void OnSendEvent(string eventname, object? body)
    {
        // LATER: names, scores and news of both players, on the screen of the match
        if (eventname != "MatchDefenceTime_set_random_seed" || body is not long seed)
            return;
        mRandom = new(seed);
        mRandom.nextInt(0, 3);
        roomids_index = 0;
    }

    protected override object? OnGetEvent(string eventname)
    {
        switch (eventname)
        {
            case "MatchDefenceTime_get_random_roomid_row":
                return roomids_index;
            case "MatchDefenceTime_get_xrandom":
                return mRandom;
            case "MatchDefenceTime_get_random_int" when mRandom is not null:
                return mRandom.nextInt();
            case "MatchDefenceTime_get_random_int":
                SdkManager.CrashReport(nameof(ChallengeMode106), "OnGetEvent get_random_int mRandom is null.");
                return null;
            default:
                return null;
        }
    }

    // LATER: the end is sent to the other player, and the score decides
    protected override void OnTimeOver() => OnFailure();
}
