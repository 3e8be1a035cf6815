namespace Screens.Home;

/// <summary>Shows the state of events at their buildings: the defence of the tribe at the lookout, the seasons on their square.</summary>
public sealed partial class TribeItemCtrl
{
    private const float NamePlateY = -70, LinePlateY = -102;
    private const int EveEffect = 10009015, TruceEffect = 10009112, FireflyEffect = 10009148, SnowEffect = 10009149;
    private const int RoadEffect = 10008416, RealmEffect = 10008167;
    private const int RoadLineEffect = 10008032, RealmLineEffect = 10008163, SeasonLineEffect = 10008525;

    [View] private Label SeasonText = null!;

    private readonly EffectLoader lineLight = new() { IsBehind = true }, stageLight = new() { IsBehind = true }, eveLight = new();
    private Sequence? lineTimer;

    private static SeasonEdition? SeasonInPreparation => SeasonEdition.FindWithOpen(static season => season.Preparation);

    private static SeasonEdition? SeasonOnEve => SeasonEdition.FindWithOpen(static season => season.Eve);

    /// <summary>Opens the window that belongs to the present phase of the season. A season begins with its welcome.</summary>
    public static void OpenSeason()
    {
        if (SeasonOnEve is { } eve)
            WindowUI.ShowWindow(eve.EveWindow);
        else if (SeasonEdition.FindWithOpen(static season => season.EveLoot) is { } loot)
            WindowUI.ShowWindow(loot.HubWindow);
        else if (SeasonInPreparation is not null)
            return;
        else if (SeasonEdition.FindWithOpen(static season => season.Play) is { } playedSeason)
            EnterSeason(playedSeason);
        else if (SeasonEdition.FindWithOpen(static season => season.Season) is { } endedSeason)
            WindowUI.ShowWindow(endedSeason.TruceWindow);
        else
            WindowUI.ShowWindow(WindowID.WindowID_SaiJiOverUI);
    }

    /// <summary>Shows or hides the line below the building, which replaces the name of some buildings, and its lights.</summary>
    private void UpdateSeasonStatus(bool isShown)
    {
        lineTimer?.Kill();
        var plate = SeasonText.Transform.Parent!;
        plate.SceneObject.SetActive(isShown && StatusLine().Text.Length > 0);
        var replacesName = isShown && mBuildType is Building.HeroTower or Building.Realm;
        Text_Name.Transform.Parent!.SceneObject.SetActive(!replacesName);
        plate.LocalPosition = plate.LocalPosition with { Y = replacesName ? NamePlateY : LinePlateY };
        var effectID = mBuildType switch
        {
            Building.HeroTower => RoadLineEffect,
            Building.Realm => RealmLineEffect,
            _ => SeasonLineEffect,
        };
        var isLit = isShown && mBuildType is Building.HeroTower or Building.Realm or Building.SeasonSquare;
        lineLight.Show(isLit, effectID, plate);
        UpdateIconEffect();
        if (isShown)
            lineTimer = Tweens.New().InRealTime().Call(WriteStatusLine).Wait(1).Loop();
    }

    private void WriteStatusLine()
    {
        var (text, colorCode) = StatusLine();
        SeasonText.Text = text;
        if (Color.TryParse(colorCode, out var color))
            SeasonText.Color = color;
    }

    private (string Text, string Color) StatusLine() => mBuildType switch
    {
        Building.Lookout => (DefenceText(), "#FFAD32"),
        Building.HeroTower => (Text($"Tribe_{mBuildType}"), "#D2A4F1"),
        Building.Realm => (Text($"Tribe_{mBuildType}"), "#65F7F4"),
        Building.SeasonSquare => (SeasonStateText(), "#FFAD32"),
        _ => ("", ""),
    };

    private static string DefenceText() => DefenceEdition.Now switch
    {
        { HasBattleToday: true } => Text("战斗进行中"),
        { IsBattleOpen: true } => Text("今日已守住"),
        { IsOpen: true } => Text("休战期"),
        { } next => Text("战斗即将开启：%s1", Amounts.TimeLeft(Save.Events.SecondsLeft((ushort)next.Eve), isShort: true)),
        null => Text("战斗准备中"),
    };

    private static string SeasonStateText()
    {
        if (SeasonOnEve is { } eve)
            return Text("赛季前夕" + eve.Letter);
        if (SeasonInPreparation is { } next)
            return Text("赛季准备中：%s1", Amounts.TimeLeft(Save.Events.SecondsLeft((ushort)next.Preparation), isShort: true));
        if (SeasonEdition.FindWithOpen(static season => season.Play) is { } playedSeason)
        {
            var seasonNumber = SeasonNumber(playedSeason);
            return seasonNumber > 0 ? Text($"赛季{playedSeason.Letter}进行中主界面描述", seasonNumber) : "";
        }

        return Text(SeasonEdition.FindWithOpen(static season => season.Season) is null ? "赛季准备中" : "赛季休战中");
    }

    /// <summary>How many times a season has taken place, with the present one; 0 if unknown.</summary>
    private static int SeasonNumber(SeasonEdition season) => Tables.Season.GetBeanById(season.Row)?.SeasonTimes ?? 0;

    private void UpdateIconEffect()
    {
        var isBuilt = GetItemUnLock();
        var (effectID, plays) = mBuildType switch
        {
            Building.Lookout => (TruceEffect, isBuilt && Save.IsCarnivalOpen(DefenceEdition.First.Event)),
            Building.HeroTower => (RoadEffect, isBuilt),
            Building.Realm => (RealmEffect, isBuilt),
            Building.SeasonSquare =>
                (Save.SeasonRuns.SeasonNumber == 1 ? FireflyEffect : SnowEffect,
                    isBuilt && SeasonOnEve is null && SeasonInPreparation is null),
            _ => (0, false),
        };
        stageLight.Show(plays, effectID, mBuildType == Building.Lookout ? SeasonText.Transform.Parent : StageIcon.Transform);
        eveLight.Show(mBuildType == Building.SeasonSquare && isBuilt && (SeasonOnEve ?? SeasonInPreparation) is not null,
            EveEffect, StageIcon.Transform);
    }

    /// <summary>Shows the square in the colours of a season from its eve to its end, and else in its usual look.</summary>
    private void UpdateSeasonIcon()
    {
        var shownSeason = canBeBuilt && GetItemUnLock()
            ? SeasonOnEve ?? SeasonInPreparation ?? SeasonEdition.FindWithOpen(static season => season.Season)
            : null;
        if (shownSeason is null)
            SpriteManager.GetTribeIcon(Building.SeasonSquare, StageIcon);
        else
            SpriteManager.GetMain(Text($"赛季{shownSeason.Letter}部落图片"), StageIcon);
    }

    private static void EnterSeason(SeasonEdition season)
    {
        WindowUI.ShowWindow(season.IsWelcomed ? season.HubWindow : season.WelcomeWindow);
        var seasonNumber = SeasonNumber(season);
        if (seasonNumber > 0 && seasonNumber != Save.CustomData[PlayerSlot.AnnouncedSeason])
            Save.base_lg.UpdateCustomData(PlayerSlot.AnnouncedSeason, seasonNumber, resetsDaily: false);
    }
}
