using System.Globalization;
using ClientLogic.GameCommon;
using Screens.Pets;

namespace Screens.Battle;

/// <summary>Shows how far the hero came, and how long it took.</summary>
public sealed partial class GameOverLevelCtrl
{
    private const int RealmPercentRow = 1007; // in Config_config

    [View]
    private Label Text_Stage = null!, Text_Layer = null!, Text_ReachLevel = null!,
        UseTimeText = null!, RecoredTimeText = null!, Text_Beat = null!;
    [View] private Label TitleWon = null!, TitleLost = null!, NewRecordTitle = null!;
    [View] private SceneObject Image_NewBest = null!, NewRecordObj = null!, Rays = null!, Wreath = null!;
    [View] private PetBody Killer = null!;
    [View] private GameOverChallengeCtrl mChallengeCtrl = null!;
    [View] private GameOver_NoNetCtrl mNoNetCtrl = null!;

    private int secondsPlayed, guardTribeWeekID;
    private bool isNewBest;

    private static STATION_TYPE Mode => Run.Station;

    /// <summary>The week of the tribe's defence in which the run began. If its record is lost, the present week stands for it.</summary>
    private int GuardWeek => guardTribeWeekID < 0 ? Save.RunData.GetCurWeeks((int)Mode) : guardTribeWeekID;

    /// <summary>How many seconds the player's fastest run through this chapter took; 0 when he has never won it.</summary>
    private int BestSeconds
    {
        get
        {
            var week = Save.RunData.GetCurWeeksInfo((int)Mode);
            return Math.Max(0, week.TimeList[Tables.CarnivalWeeks.GetTimeIndex((int)Mode, week.WeeksID, playedChapter)]);
        }
    }

    /// <summary>Whether runs of this mode have a time limit, and so a clock of their own.</summary>
    private static bool HasTimeLimit => Mode is STATION_TYPE.FESTIVAL or STATION_TYPE.IMMORTAL;

    private void ShowChallenge()
    {
        var isChallenge = Run.isEnterSourceMain() && Run.ActiveID > 0;
        mChallengeCtrl.Show(isChallenge);
        if (!isChallenge)
            return;
        Run.JudgeFeat();
        mChallengeCtrl.SetContent(Text(Save.Achieve_IsFinish(Run.ActiveID) ? "挑战成功..." : "挑战失败..."));
    }

    private void ShowResult()
    {
        Text_Stage.Text = StageName();
        Text_Layer.Text = lastRoom.ToString();
        Text_ReachLevel.Transform.Parent!.SceneObject.SetActive(Activity is not { MaxLayer: 1 } && Mode != STATION_TYPE.TRAINING);
        TitleWon.SceneObject.SetActive(IsWin);
        TitleLost.SceneObject.SetActive(!IsWin);
        Rays.SetActive(IsWin);
        Wreath.SetActive(IsWin);
        Image_NewBest.SetActive(isNewBest);
        NewRecordObj.SetActive(Activity is null && !HasTimeLimit && Save.ShowNewRecord);
        ShowKiller();
        UseTimeText.Text = LabelWithTime("本次冒险耗时：", UsedSeconds());
        RecoredTimeText.Text = RecordText();
        RecoredTimeText.SceneObject.SetActive(RecoredTimeText.Text.Length > 0);
        Text_Beat.Text = ComparisonText();
    }

    /// <summary>Shows who has felled the hero, so that the next try can be another one.</summary>
    private void ShowKiller()
    {
        var killer = IsWin ? null : RevivalPanel.LastKiller;
        Killer.SceneObject.SetActive(killer is not null);
        if (killer is not null)
            Killer.Show(killer.CharID, isCalm: true);
    }

    /// <summary>
    /// The player's best time. Who has none yet reads how near he was to beating the boss, or that somebody else has felled him: the best
    /// reasons to try again.
    /// </summary>
    private string RecordText()
    {
        if (Activity is null && Mode != STATION_TYPE.ELITE && BestSeconds > 0)
            return LabelWithTime("最佳通关记录：", BestSeconds);
        return IsWin ? "" : RevivalPanel.DefeatText();
    }

    private int UsedSeconds()
    {
        if (Activity is not null)
            return Run.GetGameTime();
        return HasTimeLimit ? secondsPlayed : Save.RunData.FirstDurationTime;
    }

    private string StageName() => Mode switch
    {
        _ when Activity is { IsChallenge: true } challenge => Text("Challenge_Title", challenge.ID - Stage_Level_activity.BeforeChallenges),
        _ when Activity is { Notes: { } name } => Text(name),
        STATION_TYPE.GUARD_TRIBE or STATION_TYPE.GUARD_TRIBE2 => Text($"保卫部落_{GuardWeek}"),
        STATION_TYPE.IMMORTAL => Text("永生者游戏"),
        STATION_TYPE.FESTIVAL => Text("无尽挑战"),
        _ when playedChapter < 1 => Text("狩猎训练"),
        STATION_TYPE.SECRET or STATION_TYPE.SEASON or STATION_TYPE.SEASON2 => Text($"SecretIndex_{playedChapter}"),
        STATION_TYPE.ELITE => EliteName(),
        STATION_TYPE.TRAINING => Text_Stage.Text,
        _ => Text($"ChapterName_{playedChapter}"),
    };

    private string EliteName()
    {
        const int Elite = (int)STATION_TYPE.ELITE;
        var week = Save.RunData.GetCurWeeks(Elite);
        var firstChapter = week == 0 ? 1 : Tables.CarnivalWeeks.GetConf(Elite, week)?.BeginStageIndex ?? 1;
        var journey = Text($"周目_{week + 1}");
        var chapter = Text("第几章", playedChapter + 1 - firstChapter);
        return Texts.IsNeedRightToLeft ? $"{chapter} {journey}" : $"{journey} {chapter}";
    }

    /// <summary>
    /// Why a hero has lost who still stands; else how the run compares with those of others. A player who has won needs no comparison.
    /// </summary>
    private string ComparisonText()
    {
        if (Run.DefeatText is { } reason)
            return Text(reason);
        if (Activity is not null)
            return "";
        switch (Mode)
        {
            case STATION_TYPE.FESTIVAL:
                return Text("无尽挑战结束文字描述");
            case STATION_TYPE.IMMORTAL:
                return Text("永生者游戏束文字描述");
            case STATION_TYPE.SECRET:
                var beatenPerMille = Tables.Config_config.GetValue<int>(RealmPercentRow) + Save.RunData.GodPunishValue;
                var beatenPercent = (beatenPerMille / 10f).ToString(CultureInfo.InvariantCulture);
                return IsWin ? "" : Text("击败", beatenPercent + "%");
            case STATION_TYPE.NORMAL or STATION_TYPE.ELITE when playedChapter > 0:
                return IsWin ? "" : Text("击败", Tables.Beat_beat.GetBeat(totalRooms));
            case STATION_TYPE.NORMAL or STATION_TYPE.ELITE:
                return Text(lastRoom < Chapters.GetCurrentMaxLevel(playedChapter) ? "挑战狩猎训练失败" : "恭喜你通关狩猎训练");
            default:
                return "";
        }
    }

    private static string LabelWithTime(string label, int seconds)
    {
        var name = Text(label);
        var time = DurationText(seconds);
        return Texts.IsNeedRightToLeft ? time + name : name + time;
    }

    private static string DurationText(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        var parts = new List<string>();
        if (time.TotalHours >= 1)
            parts.Add(Text("冒险时间时", (int)time.TotalHours));
        if (time.TotalMinutes >= 1)
            parts.Add(Text("冒险时间分", time.Minutes));
        parts.Add(Text("冒险时间秒", time.Seconds));
        if (Texts.IsNeedRightToLeft)
            parts.Reverse();
        return string.Concat(parts);
    }
}
