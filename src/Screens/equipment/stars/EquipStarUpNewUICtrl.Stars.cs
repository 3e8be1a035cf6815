using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Save;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>What the next star or stage gives, and what it costs.</summary>
public sealed partial class EquipStarUpNewUICtrl
{
    private const int Stardust = 16, UpgradeEffect = 10008140;
    private const int EarlierStages = 10078; // journeys by which stages come before their own

    [View] private ProgressTextCtrl mExpProgress = null!;
    [View] private Transform mExpEffectTran = null!;
    [View] private Label ExpNumText = null!, MaxDesText = null!, ComdText = null!, DescText = null!, StarUpDescText = null!, StarUpText = null!, StarUpPrevBtnText = null!;
    [View] private StarUpAttributeOne Now = null!, Next = null!;
    [View] private SceneObject ButtomObj = null!, CostParent = null!, CostCopyItem = null!;
    [View] private ButtonCtrl StarUpBtn = null!, StarUpPrevBtn = null!;

    private readonly List<StarUpCostOne> CostItemList = [];
    private readonly EffectLoader expEffect = new();

    private EquipStarUp? Stars => LocalModelManager.Instance.EquipStarUp.GetBeanById(mSelectEquip?.data?.StarUpID ?? -1);

    /// <param name="flash">1 after a new star, 2 after a new stage.</param>
    private void CreatrAttribute(int flash)
    {
        ButtomObj.SetActive(false);
        MaxDesText.Text = "";
        if (mSelectEquip is not { data: { } row, DItemData: { } item } equip || Stars is not { } stars)
        {
            ShowAttributes(false);
            ExpNumText.Text = "";
            return;
        }

        (mExpProgress.max, mExpProgress.current) = (stars.MaxStarNum, item.Star);
        ExpNumText.Text = $"{item.Star}/{stars.MaxStarNum}";
        var isLast = item.Star >= stars.MaxStarNum;
        ShowAttributes(!isLast || row.StageUpID > 0);
        if (isLast && row.StageUpID <= 0)
        {
            MaxDesText.Text = Text("装备升星已达上限");
            return;
        }

        Now.IsNeedPlayEffect(flash);
        Now.InitEquipData(equip, item, item.Star);
        if (isLast)
            Next.InitEquipData(new() { EquipID = row.StageUpID }, null, 0);
        else
            Next.InitEquipData(equip, item, item.Star + 1);
        CreateCostItem(isLast, row, stars, item);
    }

    private void CreateCostItem(bool isStage, Equip_equip row, EquipStarUp stars, DItem item)
    {
        List<LocalSave.RewardData> costs = isStage ? stars.StageUpComd
            : stars.StarUpComd.TryGetValue(item.Star, out var price) ? [new((int)PropType.eCurrency, Stardust, price)] : [];
        while (CostItemList.Count < costs.Count)
            CostItemList.Add(CostCopyItem.Copy(CostParent).GetComponent<StarUpCostOne>()!);
        foreach (var (index, cell) in CostItemList.Index())
        {
            cell.SceneObject.SetActive(index < costs.Count);
            if (index < costs.Count)
                cell.InitData(costs[index]);
        }

        var earlier = Math.Max(0, GameConfig.GetValue<int>(EarlierStages));
        var isTooEarly = isStage && row.StepLevel > Save.RunData.GetMaxWeeks(0) + earlier;
        StarUpDescText.Text = isTooEarly ? Text("到达第%s1周目可升阶", row.StepLevel - earlier + 1) : "";
        (StarUpText.Text, ComdText.Text) = isStage ? (Text("升阶"), Text("升阶条件")) : (Text("升星"), Text("升星条件"));
        DescText.Text = isTooEarly ? "" : Text(isStage ? "装备升阶" : "装备升满星即可升阶");
        ButtomObj.SetActive(true);
        StarUpPrevBtn.SceneObject.SetActive(!isStage && row.StageUpID > 0);
        StarUpBtn.SetEnable(!isTooEarly && costs.TrueForAll(StarUpCostOne.IsCovered));
    }

    private void ShowAttributes(bool value)
    {
        Now.SceneObject.SetActive(value);
        Next.SceneObject.SetActive(value);
    }

    private void Upgrade()
    {
        if (mSelectEquip is not { DItemData: { } item } equip || Stars is not { } stars || Box.GetPosNum(item.ItemGUID) is not (>= 0 and var slot))
            return;
        var box = (int)(IsBag ? ITEM_BOX_TYPE.IB_BAG : ITEM_BOX_TYPE.IB_EQUIP);
        var gems = Enumerable.Range(0, equip.OpenSoltNum).Where(socket => item.ItemSlots.ItemIDList[socket] is not (0 or uint.MaxValue)).ToList();
        if (item.Star < stars.MaxStarNum)
            Save.base_lg.Item_EquipStarUp(box, slot);
        else if (gems.Count > 0)
            Ask("一键卸下宝石", () => TakeOut(box, slot, gems));
        else
            Ask("装备升阶提示描述", () =>
            {
                // LATER: window 133 lets the player pay to keep the sockets
                mStageUpItemGUID = item.ItemGUID;
                Save.base_lg.Item_EquipStageUp(box, slot, true);
            });
    }

    /// <summary>The gems go into the bag, if all of them find room there.</summary>
    private static void TakeOut(int box, int slot, List<int> sockets)
    {
        if (Save.mEquip.equipbag_box.GetIdleNum() < sockets.Count)
            Say("背包已满");
        else
            foreach (var socket in sockets)
                Save.base_lg.Item_ItemSlotUnInset(box, slot, socket);
    }

    private void Preview()
    {
        if (Stars is { } stars)
            WindowUI.ShowWindow(WindowID.WindowID_PopWindow, new PopWindowProxy(new()
            {
                title = Text("升阶预览"), content = Text("装备升阶所需材料"), RewardItemList = stars.StageUpComd, RewardPosTop = false, isShowCanel = false,
            }));
    }

    private static void Ask(string id, Action yes) => WindowUI.ShowWindow(WindowID.WindowID_PopWindow,
        new PopWindowProxy(new() { title = Text("UICommon_Tip"), content = Text(id), callback = yes, LayerNum = 240 }));
}
