using Game.App;
using Game.Battle;
using Game.Save;

namespace Game.Services;

/// <summary>The style of the room that the hero is in: two digits for the style, and two for its variant.</summary>
public static partial class SpriteManager
{
    private const string WizardStyle = "0701", TreasureStyle = "1201", FirstStyle = "0101", PrologueStyle = "0001", GodsStyle = "0801";

    /// <summary>The journey of the hero road, from 0, from which on the rooms have a random style.</summary>
    private const int FirstRandomJourney = 5;

    private static bool IsTreasureRoom => GameLogic.Release.Mode.RoomGenerate is { } rooms
        && !rooms.IsEnterWizard && (rooms.IsEnterTreasure || LocalSave.Instance.BattleIn?.isTreasure == true);

    /// <summary>The style of the room that the hero is in. Side rooms have their own.</summary>
    public static string GetStylePrefix()
    {
        if (GameLogic.Release.Mode.RoomGenerate?.IsEnterWizard == true)
            return WizardStyle;
        return IsTreasureRoom ? TreasureStyle : GetIslandStyle();
    }

    /// <summary>The look of the room that the hero is in. That of a treasure has none of its own: it lies on the island.</summary>
    public static string GetRoomLook() => IsTreasureRoom ? GetIslandStyle() : GetStylePrefix();

    private static string GetIslandStyle()
    {
        var battle = GameLogic.Hold.BattleData;
        if (battle.ActiveID == 0 && (battle.Level_CurrentStage == 0 || GameLogic.Release.MapCreatorCtrl.StagetID == GuideManager.FirstStageID))
            return PrologueStyle;
        if (GameLogic.Release.Mode.RoomGenerate is not { } rooms)
            return FirstStyle;
        var mode = battle.IsHeroMode();
        var hasRandomStyle = mode == Station.Realm
            || (mode == Station.HeroRoad && LocalSave.Instance.RunData.GetCurWeeks(mode) >= FirstRandomJourney);
        return hasRandomStyle
            ? GetRandomStyle()
            : LocalModelManager.Instance.Stage_Level_stagechapter.GetStyleString(rooms.GetCurrentRoomID());
    }

    /// <summary>The style of a run whose rooms all look alike. It is chosen at random once, and its music with it.</summary>
    private static string GetRandomStyle()
    {
        var save = LocalSave.Instance;
        if (save.GetFirstEnterGodsPlace())
            return GodsStyle;
        if (save.GetRndStylePrefix() is { Length: > 0 } savedStyle)
            return savedStyle;
        if (GameConfig.GetRanMapList() is { Count: > 0 } styles)
        {
            var style = styles[GameLogic.Random(0, styles.Count)];
            save.SetRndStyleSound(style.IntValue);
            return SaveStyle(style.KeyStr ?? FirstStyle);
        }

        // The first two digits of the other styles are the number itself; some styles have several variants.
        var styleNumber = GameLogic.Random(0, GameConfig.GetRanMapMax(13));
        return SaveStyle(styleNumber switch
        {
            5 or 6 => $"05{GameLogic.Random(1, 3):D2}",
            7 or 8 => GodsStyle,
            9 => $"09{GameLogic.Random(1, 5):D2}",
            10 => "1101",
            _ => $"{styleNumber:D2}01",
        });

        string SaveStyle(string style)
        {
            save.SetRndStylePrefix(style);
            return style;
        }
    }
}
