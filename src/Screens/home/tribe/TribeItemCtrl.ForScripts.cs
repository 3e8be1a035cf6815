namespace Screens.Home;

public sealed partial class TribeItemCtrl
{
    /// <summary>Whether something can be done here: a level to begin or to finish, or something to collect.</summary>
    public bool IsCanFinshed()
    {
        var isAtRest = building.LevelUpTime <= 0;
        var canGrow = CanFinshed() || isAtRest && GoldEnough() && CanLevelup();
        var hasGoods = building.ValueList[0] > 0 || building.ValueList[1] > 0;
        return canGrow && building.Level < MaxLevel || isAtRest && hasGoods;
    }

    public bool CanFinshed() =>
        GetItemUnLock() && building.Level < MaxLevel && building.LevelUpTime > 0 && TimeAPI.GetTime() >= (ulong)building.LevelUpTime;

    /// <summary>Shows the player that diamonds hurry the hammers.</summary>
    public void UpdateFinshedGuide(bool goNext)
    {
        if (!buildingParent.ActiveSelf || building.Level > 0 || !hurriedBuildings.Contains(mBuildType)
            || Save.GetLevel() < Save.FirstSteps.FirstFeatureLevel())
            return;
        Guide.mTribe.AddNext(mBuildType, completeBtn.Transform as RectTransform,
            QuickComplete, WindowID.WindowID_Main, WindowID.WindowID_Main);
        if (goNext && !Save.GetQuickComplete(mBuildType))
            Point(completeBtn, QuickComplete);
    }

    /// <summary>Shows the line of the hero road only as long as its first event lasts.</summary>
    public void RefreshSeason()
    {
        if (mBuildType != Building.HeroTower)
            return;
        StopTimers();
        UpdateSeasonStatus(Save.carnival_lg?.FindCarnivalStatus(GameEvent.HeroRoad) is { ActiveTime: > 0 } status
            && TimeAPI.GetTime() < status.ActiveTime + Tables.Carnival.GetBeanById(GameEvent.HeroRoad)?.Duration);
    }

    /// <summary>Lets what today's story brings fly to the bar when the server has confirmed it.</summary>
    public void SetSignReward() =>
        Save.Purse.AwaitRewards(Save.Music.NextStory(Save.RunData.MusicData.CurMusicID)?.RewardList ?? [], SignBtn.Transform.Position);
}
