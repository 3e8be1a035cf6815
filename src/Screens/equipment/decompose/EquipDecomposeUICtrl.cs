using ClientLogic.GameCommon;
using Game.App;
using Mvc.Patterns;
using Screens.Shared;
using static ClientLogic.GameCommon.Currency;
using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>Takes apart the items that are ticked: equipment, pieces of pets that the player already has, or bright gems.</summary>
[Window(WindowID.WindowID_EquipDecompose, "MainUI/StarUp/EquipSelectPanel")]
[Listens(Equip_Decompose_OnCall)]
public sealed partial class EquipDecomposeUICtrl : MediatorCtrlBase
{
    private const int DecomposeEffect = 10008136;
    private const int Bag = (int)ITEM_BOX_TYPE.IB_BAG;

    [View] private Label TitleText = null!, DescTect = null!, NoneTipsText = null!, HintText = null!, ResolveText = null!, SelectText = null!;
    [View] private ButtonCtrl mCloseBtn = null!, ResolveBtn = null!, SelectBtn = null!, TipsBtn = null!, RuleTipsCloseBtn = null!;
    [View] private StarUpEquipOneInfinity mInfinity = null!;
    [View] private SceneObject RuleTipsParent = null!;
    [View] private Label RuleTipsText = null!;
    [View] private Transform DecomposeeffectTran = null!;

    private readonly List<ulong> tickedItems = [];
    private readonly EffectLoader effect = new();
    private List<LocalSave.EquipOne> listedPieces = [];
    private CHILD_TYPE page;
    private Sheet ruleSheet = null!;

    public enum CHILD_TYPE
    {
        Equip = 0,
        Baby = 1,
        ColorGem = 2,
    }

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("装备分解");
        ResolveText.Text = Text("分解");
        var hint = Text(Save.Upgrades.CanFeedPlaces ? "装备分解提示_部位" : "装备分解提示");
        HintText.Text = page == CHILD_TYPE.Equip ? hint : "";
        SelectText.Text = Text("筛选");
        RewardTitleText.Text = Text("分解奖励");
        RewardSureText.Text = Text("确定");
        ShowTicked();
        ShowFilter();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (!bOpened || notification.Name != Equip_Decompose_OnCall)
            return;
        if (notification.Body is List<LocalSave.RewardData> { Count: > 0 } gains)
            ShowRewards(gains);
        ShowItems();
    }

    protected override void OnInit()
    {
        ClosePanelAction = mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_EquipDecompose);
        ResolveBtn.onClick = AskToDecompose;
        ruleSheet = new(RuleTipsParent, RuleTipsCloseBtn);
        TipsBtn.onClick = ShowRules;
        InitFilter();
        InitRewards();
        Singletons.Get<Templates>().Load("UIPanel/MainUI/StarUp/EquipItemOne", cell =>
        {
            Game.Battle.GameTools.SetParentNormal(cell, SceneObject);
            mInfinity.copyItem = cell;
            mInfinity.updatecallback = FillCell;
            mInfinity.Init(listedPieces.Count);
        });
    }

    protected override void OnOpen()
    {
        var askedPage = DecomposeModuleProxy.Arguments?.type ?? 0;
        page = askedPage is >= 0 and <= 2 ? (CHILD_TYPE)askedPage : CHILD_TYPE.Equip;
        OpenFilter();
        ShowItems();
        TickByFilter();
        var askedPiece = DecomposeModuleProxy.Arguments?.piece ?? 0;
        var place = listedPieces.FindIndex(item => item.ItemGUID == askedPiece);
        if (askedPiece != 0)
            TickOnly(askedPiece);
        mInfinity.ScrollToItem(Math.Max(0, place));
        OnLanguageChange();
        // The rules say why a piece is not on the list, as one with gems. They open last, so that the back key closes them first.
        if (askedPiece != 0 && place < 0)
            mSequencePool.After(0, ShowRules);
    }

    protected override void OnClose()
    {
        tickedItems.Clear();
        HideRewards();
        filterSheet.Close();
        ruleSheet.Close();
        effect.StopLoad();
        Facade.Instance.RemoveProxy(DecomposeModuleProxy.NAME);
    }

    private void ShowRules()
    {
        RuleTipsText.Text = Text(page switch
        {
            CHILD_TYPE.Baby => "宠物碎片分解规则描述",
            CHILD_TYPE.ColorGem => "多彩宝石分解规则描述",
            _ => "装备分解规则描述",
        });
        ruleSheet.Open();
    }

    /// <summary>Lists what can be taken apart, the best first.</summary>
    private void ShowItems()
    {
        var items = page switch
        {
            CHILD_TYPE.Baby => Save.mEquip.GetHaveBabyPiece(),
            CHILD_TYPE.ColorGem => BrightGemsInBag(),
            _ => Save.mEquip.GetNoGemEquips(withWorn: false),
        };
        listedPieces =
        [
            .. from item in items
               let row = item.data
               orderby row.Quality descending, row.SubQuality descending, row.StepLevel descending, row.Position, row.Type, row.Id
               select item,
        ];
        NoneTipsText.Text = listedPieces.Count == 0 ? Text("暂未获得任何道具！") : "";
        mInfinity.SetItemCount(listedPieces.Count);
    }

    /// <summary>Ticks one piece, or none if it is not on the list.</summary>
    private void TickOnly(ulong piece)
    {
        tickedItems.Clear();
        if (listedPieces.Exists(item => item.ItemGUID == piece))
            tickedItems.Add(piece);
        mInfinity.Refresh();
    }

    private static List<LocalSave.EquipOne> BrightGemsInBag() =>
        [.. Save.GetProps((int)EquipType.eGem, withWorn: false).Select(static item => Save.GetEquipOneByDitem(item, isWear: false))
            .Where(static gem => GemTexts.IsBright(gem.data))];

    private void FillCell(int index, StarUpEquipOne cell)
    {
        if (listedPieces.ElementAtOrDefault(index) is not { } item)
            return;
        cell.SceneObject.Name = $"Item{index}";
        cell.InitData(item, tickedItems.Contains(item.ItemGUID), isStarUp: false);
        cell.OnClickCall = () =>
        {
            var isTicked = !tickedItems.Remove(item.ItemGUID);
            if (isTicked)
                tickedItems.Add(item.ItemGUID);
            cell.SetChoose(isTicked);
            ShowTicked();
        };
    }

    /// <summary>Shows how many items are ticked, and what the player will get for them.</summary>
    private void ShowTicked()
    {
        ResolveBtn.SetEnable(tickedItems.Count > 0);
        DescTect.Text = tickedItems.Count > 0
            ? Text("分解所得", tickedItems.Count, Prices.Write(GainsOfTicked(), marksShort: false))
            : Text(page switch
            {
                CHILD_TYPE.Baby => "请勾选你要分解的宠物碎片",
                CHILD_TYPE.ColorGem => "请勾选你要分解的多彩宝石",
                _ => "请勾选你要分解的装备",
            });
    }

    private IEnumerable<LocalSave.RewardData> GainsOfTicked() =>
        from item in listedPieces
        where tickedItems.Contains(item.ItemGUID)
        from gain in GainsOf(item)
        group gain.Amount by gain.Currency into sum
        where sum.Sum() > 0
        select LocalSave.RewardData.OfCurrency(sum.Key, sum.Sum());

    private static IEnumerable<(int Currency, int Amount)> GainsOf(LocalSave.EquipOne item) =>
        [.. item.data!.DecomposeMoney.Select(static money => (money.Key, money.Value)), (Stardust, item.StardustInStars)];

    /// <summary>Takes the ticked items apart. Japanese players are always asked first.</summary>
    private void AskToDecompose()
    {
        var ticked = listedPieces.Where(item => tickedItems.Contains(item.ItemGUID)).Select(static item => item.DItemData!);
        var isAlwaysAsked = LanguageManager.Instance.IsJapanese && GameConfig.IsShowAllLang;
        Pieces.UseUp([.. ticked], Text("是否分解选中装备？"), isAlwaysAsked ? UsualQuestion.Plain : UsualQuestion.None, Decompose);
    }

    /// <summary>
    /// Asks the server to take each ticked item apart. Then nothing is ticked any more, so that the next press of the same button cannot
    /// take apart what the player has not chosen.
    /// </summary>
    private void Decompose()
    {
        var slots = tickedItems.Select(static guid => Save.mEquip.equipbag_box.GetPosNum(guid)).Where(static slot => slot >= 0);
        foreach (var slot in slots)
            Save.base_lg.Item_EquipDecompose(Bag, slot, 1);
        effect.PlayUIEffect(DecomposeEffect, DecomposeeffectTran);
        tickedItems.Clear();
        ShowTicked();
        mInfinity.Refresh();
    }
}
