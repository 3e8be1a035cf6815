using Game.App;
using Screens.Home;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>The pages of the pet house. They open on the home screen, and in the window of the building.</summary>
internal static class PetPages
{
    /// <summary>The row of Config_config with the level of the house from which footprints are traded.</summary>
    public const int TradesOpenRow = 10031;

    /// <summary>Tabs of the house without a button, as tasks number them.</summary>
    public const int LineUpTab = 0, AlbumTab = 1;

    /// <summary>The row of Config_config with the level of the house from which trades can be looked at.</summary>
    private const int TradesShownRow = 10030;

    private static int HouseLevel => Save.GetBuildData(Building.PetHouse).Level;

    /// <summary>Whether footprints can be traded yet.</summary>
    public static bool AreTradesOpen => HouseLevel >= GameConfig.GetValue<int>(TradesOpenRow);

    /// <summary>Whether the trades can be looked at yet.</summary>
    public static bool IsDuiHuanShow => HouseLevel >= GameConfig.GetValue<int>(TradesShownRow);

    public static bool AreTradesLocked => !AreTradesOpen && !Save.PetCare.IsBasketOpen();

    /// <param name="allowSwipe">Called with false when a swipe must not turn the page of the home screen, and with true after that.</param>
    public static TabPage PetsPage(SceneObject holder, Action<bool>? allowSwipe = null) =>
        new(TribeBabyNewCtrl.View, holder, page => ((TribeBabyNewCtrl)page).OpenInfoCall = allowSwipe);

    public static TabPage? SoulsPage(SceneObject holder)
    {
        if (!Save.PetCare.AreBondsOpen())
            return null;
        return new(PetHunJiCode.View, holder, static page =>
        {
            if (QuestGotoProxy.Arguments is not { } asked)
                return;
            ((PetHunJiCode)page).NewHunJiID = asked.NewHunJiID;
            asked.NewHunJiID = -1; // it is shown once
        });
    }

    public static TabPage? TradesPage(SceneObject holder, Action<bool>? allowSwipe = null)
    {
        if (!IsDuiHuanShow && !Save.PetCare.IsBasketOpen())
            return null;
        return new(TribeBabyDuiHuanCtrl.View, holder, page => ((TribeBabyDuiHuanCtrl)page).OpenInfoCall = allowSwipe);
    }

    /// <summary>Opens the window of the house with one of its pages.</summary>
    /// <param name="soul">The soul skill that the page shows first; -1 for none.</param>
    /// <param name="goBack">Leads back to where the player came from when he closes the window.</param>
    public static void OpenTab(int tab, int soul = -1, Action? goBack = null)
    {
        Mvc.Patterns.Facade.Instance.RegisterProxy(new QuestGotoProxy(new() { ChildIndex = tab, NewHunJiID = soul }));
        if (WindowUI.IsWindowOpened(WindowID.WindowID_TribeInfo))
            Notice.Send(NotifyConst.On_QuestGoto_OnCall);
        else
            WindowUI.ShowWindow(WindowID.WindowID_TribeInfo,
                new TribeWindowProxy(new() { mBuildType = Building.PetHouse, mTabIndex = -1, callback = goBack }));
    }

    /// <summary>Opens the basket in which pets arrive. It stands in the shop.</summary>
    public static void GoToBasket()
    {
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.SHOP);
        WindowUI.ShowWindow(WindowID.WindowID_ChongWuBaoKuUI);
    }

    /// <summary>Whether the player can trade yet. If not, a message tells him which level of the house he needs.</summary>
    public static bool CheckTradesOpen()
    {
        if (!AreTradesLocked)
            return true;
        TipsUIManager.Instance.Show(Text("宠物兑换系统解锁提示", GameConfig.GetValue<int>(TradesOpenRow)));
        return false;
    }
}
