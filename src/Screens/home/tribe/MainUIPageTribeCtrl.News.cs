using Game.Battle;
using Game.Core;
using Screens.Pets;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Tells the player of new buildings, one after the other: of the next one only when the last one stands.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    private const float RetrySeconds = 0.2f;

    /// <summary>The id of the next feature of which the player is told.</summary>
    private static int NextFeature => Math.Max(0, Save.GetNewFunIdx()) + 1;

    /// <summary>Waits for what a press has just brought, which would fly over the news. When a window opens meanwhile, they come after it.</summary>
    private DelayedCall LaterNews => field ??= new(RetrySeconds, () =>
    {
        if (WindowUI.GetOnlyMain())
            OnMapFree();
    });

    /// <summary>Whether a press has just brought something that has not reached the bar yet.</summary>
    private static bool IsGainComing => ServerWait.IsAnswerDue || Singletons.Get<CurrencyFlights>().IsAnyOnItsWay;

    /// <summary>Opens the window that tells of a feature.</summary>
    /// <param name="showTips">Whether the feature has opened; if not, the window says when it will.</param>
    public void OpenNewFunction(int id, bool showTips) =>
        WindowUI.ShowWindow(WindowID_NewFunction, new NewFunctionProxy(new() { unlockID = id, bShowTips = showTips }));

    public void CloseNewFunction() => WindowUI.CloseWindow(WindowID_NewFunction);

    /// <summary>Whether the next level of a building is under way.</summary>
    public bool CheckPrevBuildStart(int type) => tribeItemList.Find(item => item.mBuildType == type)?.bBuilding == true;

    /// <summary>Called when nothing lies over the map any more: shows what has waited for that.</summary>
    public void OnMapFree()
    {
        // An answer that is due may open another window. TryOpenNewFunction waits for it, too, and then calls this again.
        if (bOpened && !ServerWait.IsAnswerDue && Celebrations.ShowNext())
            return;
        foreach (var item in tribeItemList)
        {
            item.ResumeLesson();
            item.PointIfDue();
        }

        TryOpenNewFunction();
        ShowNextIntroduction();
    }

    private void TryOpenNewFunction()
    {
        var isMapCovered = WindowUI.mAllList.Any(static window => window is not (WindowID_Main or WindowID_NewFunction));
        if (!bOpened || Save.IsGuideNow || isMapCovered || Save.ShowUpLevel >= 1 || ApplicationEvent.IsGreeting)
            return; // OnMapFree comes later
        if (IsGainComing || GameLogic.Hold.Guide.IsChiefSpeaking)
        {
            LaterNews.Schedule();
            return;
        }

        SkipBuiltFeatures();
        if (CanAnnounceHeroRoad(Save.GetHeroModeIdx()))
            OpenNewFunction(Feature.HeroRoad, showTips: true);
        else if (IsNextFeatureDue() && CanRaise(Save.FirstSteps.Feature(NextFeature)!.BuildType))
            OpenNewFunction(NextFeature, showTips: true);
        else if (NewFunctionProxy.Arguments is { bShowTips: true })
            CloseNewFunction();
    }

    /// <summary>Skips the news of buildings that stand already. Lessons that wait in them are still given.</summary>
    private void SkipBuiltFeatures()
    {
        if (Save.GetHeroModeIdx() != FirstSteps.HeroRoadBegun && Save.GetBuildData(Building.HeroTower).Level > 0)
            Save.SetHeroModeIdx(FirstSteps.HeroRoadBegun);
        var firstUntold = NextFeature;
        while (IsNextFeatureDue() && Save.FirstSteps.Feature(NextFeature) is { } row && Save.GetBuildData(row.BuildType).Level > 0)
        {
            Save.SetNewFunIdx(NextFeature);
            Save.SetTribeGuideIdx(row.BuildType);
        }

        if (NextFeature > firstUntold)
            tribeItemList.ForEach(static item => item.UpdateBuildGuide(mayPoint: true));
    }

    /// <summary>Whether the player can be told of the next feature now.</summary>
    private bool IsNextFeatureDue() => Save.FirstSteps.IsNextFeatureReached()
        && Save.GetHeroModeIdx() != FirstSteps.HeroRoadAnnounced && IsLastFeatureFinished();

    /// <summary>
    /// Whether nothing else has to be built first. The chief points at the building site right after his news, so the player must be able
    /// to begin.
    /// </summary>
    private static bool CanRaise(int building) => Save.Village.CanRaise(Save.GetBuildData(building));

    /// <summary>Whether the player can be told of the hero road now. If he has reached the forge, he must have learned to use it.</summary>
    private static bool CanAnnounceHeroRoad(int heroRoadStep) => heroRoadStep < 1 && Save.Village.HasHeroRoad()
        && Save.Village.CanBuild(Save.Village.RowOf(Building.HeroTower, level: 0)) && CanRaise(Building.HeroTower)
        && (Save.GetLevel() < Save.FirstSteps.FeatureOf(Building.Forge)?.Level || Save.GetForgeGuide() > 0);

    /// <summary>
    /// Whether the building of the last news stands, its lesson is over, and the player has come far enough for the next one.
    /// </summary>
    private bool IsLastFeatureFinished()
    {
        var lastFeature = Save.GetNewFunIdx();
        var isTalentDue = GameLogic.Hold.Guide.mCard.GetCanStartGuide();
        if (lastFeature <= 0)
            return lastFeature < 0 || isTalentDue;
        var isForgeDue = lastFeature >= Feature.Forge && Save.GetForgeGuide() < 1;
        if (isTalentDue || isForgeDue || Save.GetBattleGuideAgain() != GuideManager.HasFoughtAgain || !IsFarEnough(lastFeature))
            return false;
        if (Save.FirstSteps.Feature(lastFeature) is not { } lastRow)
            return true;
        if (Save.GetTribeGuideIdx() != lastRow.BuildType && Save.GetBuildData(lastRow.BuildType).Level < 1)
            return false;
        if (!CheckPrevBuildStart(lastRow.BuildType))
            return true;
        Debug.Log($"Building:{lastRow.BuildType}");
        return false;
    }

    /// <summary>Whether the player has come far enough for the feature after the last one.</summary>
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
