using ClientLogic.Data;
using Engine;
using Engine.Ui;
using Com.Main;
using Com.Manager;
using Game.Save;
using Game.Ui;
using Screens.Battle;
using TableTool;

namespace Screens.Tests;

/// <summary>Pieces of one kind make another one better, as far as the screen goes.</summary>
public sealed class MergeTests : ScreenTest
{
    private const int Bow = 1010101;

    public MergeTests()
    {
        ComeHomeWith(static player =>
        {
            foreach (var (index, item) in new uint[] { Bow, Bow, Bow, 1020101 }.Index())
                player.Bag.Add(new DItem { ItemGUID = 100 + (ulong)index, ItemID = item, StackCount = 1 });
        });
        WindowUI.ShowWindow(WindowID.WindowID_EquipCombine);
        Play("run 0.5");
    }

    [Fact]
    public void Materials_raise_a_piece_as_often_as_their_worth_allows()
    {
        var row = LocalModelManager.Instance.Equip_equip.GetBeanById(Bow)!;
        var needed = row.BreakNeedExp;
        var worth = row.ExpNum;
        row.BreakNeedExp = 100;
        row.ExpNum = 60;
        try
        {
            Play("""
                click mInfinity/Item0
                run 0.5
                click mInfinity/Item1
                run 0.5
                click mInfinity/Item2
                run 0.5
                click Button_Combine
                run 6
                expect Text_Content Tap anywhere to go on
                """);
            Assert.Equal(Bow + 1, EquipCombineUpProxy.Arguments?.equip?.EquipID);
            Assert.All(LocalSave.Instance.mEquip.GetHaveEquips(false), static item => Assert.NotEqual(Bow + 1, (int)item.ItemID));
        }
        finally
        {
            row.BreakNeedExp = needed;
            row.ExpNum = worth;
        }
    }

    [Fact]
    public void An_offer_on_the_way_tells_what_it_is_and_is_bought_from_there()
    {
        WindowUI.CloseWindow(WindowID.WindowID_EquipCombine);
        AppFacade.getInstance().GameMgr!.SetGameState(GameManager.GameState.eGaming);
        BlackItemOnectrl? offer = null, bought = null;
        UIResourceCreator.Instance.Get<BlackItemOnectrl>("UIPanel/CharUI/BlackItemOne",
            new SceneObject("Stall", new RectTransform()).Transform, cell => offer = cell);
        offer!.Init(new() { ProductId = Bow, ProductNum = 1, PriceType = 1, Price = 20 }, false, 0);
        WindowUI.ShowWindow(WindowID.WindowID_EquipBuyInfo,
            new EquipBuyInfoProxy(new() { itemone = offer, callback = boughtOffer => bought = (BlackItemOnectrl)boughtOffer }));
        Play("run 0.5\nexpect mGoldTextCtrl/Text x20\nclick Text_Buy\nrun 0.5");
        Assert.Same(offer, bought);
    }
}
