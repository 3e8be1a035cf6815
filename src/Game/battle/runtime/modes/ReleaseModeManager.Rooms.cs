using ClientLogic.GameCommon;
using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>Chooses which class makes the rooms of a battle.</summary>
public sealed partial class ReleaseModeManager
{
    /// <summary>The scale of the hero's collider in the mode with falling bombs.</summary>
    private const float DodgerScale = 0.7f;

    /// <summary>Makes the rooms of the battle. A new player first gets those of the guide.</summary>
    public void SwitchMode()
    {
        var save = LocalSave.Instance;
        save.IsGuideGame = mode == GameMode.eLevel && GameLogic.Hold.BattleData.Station == STATION_TYPE.NORMAL
            && GameLogic.Hold.Guide.GetNeedGuide();
        if (save.IsGuideGame)
        {
            LocalModelManager.Instance.Level_monsterMain.ClearCurrentList();
            RoomGenerate = new RoomGenerateLevelGuide();
        }
        else
            SwitchModeNotGuide();
        if (RoomGenerate is null)
            return;
        RoomGenerate.Init();
        RoomGenerate.StartGame(isEndGuide: false);
        RoomGenerate.SetGuideEndAction(GuideEndAction);
    }

    public void SwitchModeNotGuide()
    {
        RoomGenerate = mode switch
        {
            GameMode.eLevel => new RoomGenerateLevel(),
            GameMode.eGold1 => new RoomGenerateGold1(),
            GameMode.eChest1 => new RoomGenerateChest1(),
            GameMode.eChallenge101 or GameMode.eBomberman => new RoomGenerateChallenge101(),
            GameMode.eChallenge102 => new RoomGenerateChallenge102(),
            GameMode.eChallenge103 => new RoomGenerateChallenge103(),
            GameMode.eChallenge104 => new RoomGenerateChallenge104(),
            GameMode.eBombDodge => new RoomGenerateBombDodge(),
            GameMode.eFlyDodge => new RoomGenerateFlyDodge(),
            GameMode.eMatchDefenceTime => new RoomGenerateMatchDefenceTime(),
            _ => null,
        };
        if (RoomGenerate is null)
            SdkManager.CrashReport(nameof(ReleaseModeManager),
                $"SwitchModeNotGuide In {GetType().Name} the GameNode.{mode} is not achieve!");
        else if (mode == GameMode.eBombDodge)
            GameLogic.Self?.SetCollidersScale(DodgerScale);
    }

    /// <summary>Ends the guide. The battle goes on behind the door that the hero has taken.</summary>
    public void GuideEndAction()
    {
        var door = GameLogic.Self?.mEndGuideDoor ?? "";
        LocalSave.Instance.IsGuideGame = false;
        RoomGenerate?.DeInit();
        SwitchModeNotGuide();
        if (RoomGenerate is null)
            return;
        RoomGenerate.Init();
        RoomGenerate.StartGame(isEndGuide: true);
        RoomGenerate.EnterDoor(door, isEndGuide: true);
    }
}
