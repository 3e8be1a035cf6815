using Game.App;
using static Game.App.NotifyConst;

namespace Screens.Home;

/// <summary>Presents a currency that a new building of the tribe has unlocked.</summary>
[Window(WindowID.WindowID_CurrencyLock, "MainUI/Tribe/CurrencyLockPanel", IsPop = false)]
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall)]
public sealed partial class CurrencyLockCtrl : MediatorCtrlBase
{
    private const int WelcomeEffect = 10008037;

    /// <summary>The message with the name of the currency stands above the window, not on it.</summary>
    private const float MessageRise = 345;

    [View] private Label Title_Name = null!, Currency_Name = null!, Item_Name = null!, Item_Des = null!, Button_Name = null!;
    [View] private Image Item_Icon = null!;
    [View] private ButtonCtrl Button_Click = null!;
    [View] private Transform EffectParent = null!;

    private readonly EffectLoader effect = new();
    private int buildType, currencyType;

    public override void OnLanguageChange()
    {
        Item_Name.Text = Text("恭喜您");
        Title_Name.Text = Text("您解锁了新货币\n您获得了：");
        Currency_Name.Text = Text($"货币名称{currencyType}");
        Item_Des.Text = Text($"货币描述{currencyType}");
        Button_Name.Text = Text("确定");
    }

    protected override void OnInit() => ClosePanelAction = Button_Click.onClick = Leave;

    protected override void OnOpen()
    {
        if (CurrencyLockProxy.Arguments is not { } arguments)
            return;
        buildType = arguments.mBuildType;
        var icon = "MainPanel2_09";
        switch (buildType)
        {
            case Building.PetHouse:
                currencyType = Currency.PetFood;
                icon = "MainPanel2_33";
                break;
            case Building.TalentAltar:
                currencyType = Currency.TalentKeys;
                break;
            case Building.Forge:
                currencyType = Currency.ForgeKeys;
                icon = "MainPanel2_17";
                break;
        }

        effect.PlayUIEffect(WelcomeEffect, EffectParent);
        TipsUIManager.Instance.Raise(MessageRise);
        SpriteManager.GetUICommon(icon, Item_Icon);
    }

    protected override void OnClose()
    {
        effect.StopLoad();
        Save.SetShowNewCurrency(false); // the lesson goes on, also if another window has closed this one
    }

    private void Leave()
    {
        WindowUI.CloseWindow(WindowID.WindowID_CurrencyLock);
        Notice.Send(Update_Guide_Tribe, buildType);
    }
}
