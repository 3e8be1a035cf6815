using Game.Battle;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>The spring of the gods, which sells up to three kinds of water. The offers stay while the hero is in the room.</summary>
[Window(WindowID.WindowID_EventGodSpring, "godspringuipanel", Layer = eInGame, State = WindowState.InBattle)]
[Listens(NotifyConst.GodSpringBuy_OnCall)]
public sealed partial class EventGodSpringUICtrl : MediatorCtrlBase
{
    private const int GodEffect = 10008126, OpenEffect = 10008008;
    private const float OpeningSeconds = 0.3f;

    [View] private Label Text_Title = null!, TextChoose = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private SceneObject itemParent = null!, mpanelObj = null!, mEffectTran = null!, mGodTypeTran = null!;
    [View] private GodSpringItemctrl copyitems = null!;

    private readonly EffectLoader godTypeEffect = new(), openingEffect = new();
    private readonly Veils veils = new();
    private CopiedCells<GodSpringItemctrl> cells = null!;

    private static EntityHero? Hero => GameLogic.Self;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("祝福泉水标题");
        TextChoose.Text = Text("最多购买3个");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.GodSpringBuy_OnCall || Hero is not { } hero)
            return;
        foreach (var (cell, (springID, childID)) in cells.Shown.Zip(hero.mGodSpringPrice))
            cell.UpdateInfo(springID, childID, hero.mGodSpringBuy.GetValueOrDefault(springID));
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_EventGodSpring);
        cells = new(copyitems, itemParent);
    }

    protected override void OnOpen()
    {
        GameLogic.Release.Game.JoyEnable(false);
        GameLogic.Release.MapCreatorCtrl.OpenCurrencyPanel();
        SoundManager.Instance?.PlayUI(Sounds.OpenInBattle);
        copyitems.SceneObject.SetActive(false);
        if (Hero is not { } hero)
            return;
        if (hero.mGodSpringPrice.Count == 0)
            DrawOffers(hero);
        veils.SetSkillItemMask(hero.mGodSpringPrice.Count);
        godTypeEffect.PlayUIEffect(GodEffect, mGodTypeTran.Transform);
        mpanelObj.SetActive(false);
        openingEffect.PlayUIEffect(OpenEffect, mEffectTran.Transform);
        mSequencePool.Get().Wait(OpeningSeconds).Call(() => mpanelObj.SetActive(true));
        cells.Show([.. hero.mGodSpringPrice.Index()], (cell, offer) =>
        {
            var (springID, childID) = offer.Item;
            cell.SetShadowImg(veils[offer.Index]);
            cell.Init(springID, childID, hero.mGodSpringBuy.GetValueOrDefault(springID));
        });
    }

    protected override void OnClose()
    {
        foreach (var cell in cells.Shown)
            cell.OnClose();
        godTypeEffect.StopLoad();
        openingEffect.StopLoad();
        if (Hero is { } hero)
            HolyWater.Drink(hero);
        GameLogic.Release.Game.JoyEnable(true);
    }

    private void DrawOffers(EntityHero hero)
    {
        var run = Save.RunData;
        foreach (var (springID, childID) in Tables.God_Spring.GetGodSpringDict(run.GetCurWeeks(run.RunIsElite), run.RunStage))
            hero.mGodSpringPrice[springID] = childID;
        Save.BattleIn?.Refresh();
    }
}
