using Game.Battle;
using Game.Core;
using Screens.Pets;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Tells of each building that opens to the player: one after the other, and the next one only when the last one stands.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    /// <summary>The number of the next feature that the player is told of.</summary>
    private static int NextFeature => Math.Max(0, Save.GetNewFunIdx()) + 1;

    /// <summary>Opens the window that tells of a feature.</summary>
    /// <param name="showTips">Whether it has opened; else the window tells what is still to come.</param>
    public void OpenNewFunction(int id, bool showTips) =>
        WindowUI.ShowWindow(WindowID_NewFunction, new NewFunctionProxy(new() { unlockID = id, bShowTips = showTips }));

    public void CloseNewFunction() => WindowUI.CloseWindow(WindowID_NewFunction);

    /// <summary>Whether the next level of a building is under way.</summary>
    public bool CheckPrevBuildStart(int type) => tribeItemList.Find(item => item.mBuildType == type)?.bBuilding == true;

    /// <summary>Called when nothing lies over the map any more: shows what has waited for that.</summary>
    public void OnMapFree()
    {
        if (bOpened && Celebrations.ShowNext())
            return;
        TryOpenNewFunction();
        ShowNextPurpose();
    }

    private void TryOpenNewFunction()
    {
        if (!bOpened || WindowUI.IsWindowOpened(WindowID_BuildSuccess) || ApplicationEvent.IsGreeting)
            return;
        SkipBuiltFeatures();
        if (CanOpenSeason(Save.GetHeroModeIdx()))
            OpenNewFunction(Feature.HeroRoad, showTips: true);
        else if (IsNextFeatureDue() && CanRaise(Save.FirstSteps.Feature(NextFeature)!.BuildType))
            OpenNewFunction(NextFeature, showTips: true);
        else if (NewFunctionProxy.Arguments is { bShowTips: true })
            CloseNewFunction();
    }

    /// <summary>Notes buildings that stand already as told. They may still have something to teach.</summary>
    private void SkipBuiltFeatures()
    {
        var firstUntold = NextFeature;
        while (IsNextFeatureDue() && Save.FirstSteps.Feature(NextFeature) is { } row && Save.GetBuildData(row.BuildType).Level > 0)
        {
            Save.SetNewFunIdx(NextFeature);
            Save.SetTribeGuideIdx(row.BuildType);
        }

        if (NextFeature > firstUntold)
            tribeItemList.ForEach(static item => item.UpdateBuildGuide(goNext: true));
    }

    /// <summary>Whether the player can be told of the next feature now.</summary>
    private bool IsNextFeatureDue() => Save.FirstSteps.IsNextFeatureReached()
        && Save.GetHeroModeIdx() != TribeItemCtrl.HeroRoadAnnounced && IsLastFeatureFinished();

    /// <summary>Whether nothing else has to be built first: the chief who announces a building also points at its hammer.</summary>
    private static bool CanRaise(int building) => Save.Village.CanRaise(Save.GetBuildData(building));

    private static bool CanOpenSeason(int heroFeature) => heroFeature < 1 && Save.Village.HasHeroRoad()
        && Save.Village.CanBuild(Save.Village.RowOf(Building.HeroTower, level: 0)) && CanRaise(Building.HeroTower)
        && (Save.GetLevel() < Save.FirstSteps.FeatureOf(Building.Forge)?.Level || Save.GetForgeGuide() > 0);

    /// <summary>
    /// Whether the last building that was told of stands, its lesson is over, and the player has come far enough for the next one.
    /// </summary>
    private bool IsLastFeatureFinished()
    {
        var lastFeature = Save.GetNewFunIdx();
        var isTalentDue = GameLogic.Hold.Guide.mCard.GetCanStartGuide();
        if (lastFeature <= 0)
            return lastFeature < 0 || isTalentDue;
        var isForgeDue = lastFeature >= Feature.Forge && Save.GetForgeGuide() < 1;
        if (isTalentDue || isForgeDue || Save.GetBattleGuideAgain() != TribeItemCtrl.HasFoughtAgain || !IsFarEnough(lastFeature))
            return false;
        if (Save.FirstSteps.Feature(lastFeature) is not { } told)
            return true;
        if (Save.GetTribeGuideIdx() != told.BuildType && Save.GetBuildData(told.BuildType).Level < 1)
            return false;
        if (!CheckPrevBuildStart(told.BuildType))
            return true;
        Debug.Log($"Building:{told.BuildType}");
        return false;
    }

    /// <summary>Whether the player has come far enough for what follows a feature.</summary>
    private static bool IsFarEnough(int lastFeature)
    {
        if (lastFeature >= Feature.HuntingGround && !Save.Village.HasChapterFive())
            return false;
        if (lastFeature >= Feature.PetHouse && !(Save.Village.HasSecondJourney() && Save.GetBabyGuide() >= TribeBabyNewCtrl.ChosenStep))
            return false;
        if (lastFeature >= Feature.Realm && !Save.Village.HasFourthJourney())
            return false;
        if (lastFeature >= Feature.Workshop && !Save.Village.HasFifthJourney())
            return false;
        return lastFeature < Feature.SeasonSquare || Save.Village.HasDefenceJourney();
    }
}
