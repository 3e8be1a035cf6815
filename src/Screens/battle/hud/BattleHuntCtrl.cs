using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows how a season's race stands: how many monsters each side has caught, and how many rooms are left.</summary>
public sealed partial class BattleHuntCtrl : HudPart
{
    /// <summary>What the notification about the race carries when it is announced. When the race is over, it carries 0.</summary>
    public const int RaceAnnounced = 2;

    /// <summary>What the same notification carries after each kill.</summary>
    private const int TargetKilled = 1;

    private const int ShineEffect = 10008524;

    [View] private Label KillInfo = null!, Seasonlayer = null!;

    private readonly EffectLoader shineEffect = new();

    public override void Open() => UpdateKillTargetInfo(0);

    public override void Close()
    {
        UpdateKillTargetInfo(0);
        shineEffect.StopLoad();
    }

    public override void OnNotification(INotification notification)
    {
        if (notification is { Name: NotifyConst.On_Hunting_KillTarget_OnCall, Body: int news })
            UpdateKillTargetInfo(news);
    }

    private void UpdateKillTargetInfo(int news)
    {
        SceneObject.SetActive(news > 0);
        if (news <= 0)
            return;
        var ownKills = KillsOf("OnHeroKill");
        var rivalKills = KillsOf("OnKill");
        KillInfo.Text = Text($"追猎比赛击杀数{Math.Max(1, Map.HuntingRoomID)}", Save.CharName, ownKills, rivalKills, Remark()).TrimEnd();
        if (news == RaceAnnounced)
            shineEffect.PlayUIEffect(ShineEffect, KillInfo.Transform);
        UpdateSeasonLayer(news);

        string Remark()
        {
            if (Map.IsRaceDecided)
                return ownKills == rivalKills ? Text("追猎平局获胜") : "";
            return news == RaceAnnounced || Map.HuntingType == MapCreator.FriendlyRace ? "" : Text("淘汰赛失败，战斗将结束");
        }

        int KillsOf(string key) => news == RaceAnnounced ? 0 : Save.GetPlayerPrefs("OnKillTarget", key);
    }

    private void UpdateSeasonLayer(int news)
    {
        var hasLastRoom = !Run.IsEndlessGame() && !Run.IsImmortalGame();
        var isShown = news == TargetKilled && Map.SeasonRoomType == MapCreator.ManyRooms && hasLastRoom;
        Seasonlayer.SceneObject.SetActive(isShown);
        if (!isShown)
            return;
        var color = Map.HuntingType == MapCreator.FriendlyRace ? "ffd200" : "a274ff";
        var room = Map.lastRoomID >= 1 ? Map.lastRoomID : Map.RoomID;
        Seasonlayer.Text = $"<color=#{color}>{Text("比赛进度：")}{room}/{Save.RunData.HuntingRoomIndex}</color>";
    }
}
