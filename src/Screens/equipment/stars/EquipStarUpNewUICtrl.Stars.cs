using Engine;
using Engine.Ui;
using Game.App;
using Game.Save;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>What the next star or stage gives, and what it costs.</summary>
public sealed partial class EquipStarUpNewUICtrl
{
    private const int Stardust = 16;
    private const int UpgradeEffect = 10008140, FullEffect = 10008150;
    private const int EarlierStages = 10078; // journeys by which stages come before their own

    [View] private ProgressTextCtrl mExpProgress = null!;
    [View] private Transform mExpEffectTran = null!;
    [View] private Label ExpNumText = null!, MaxDesText = null!, ComdText = null!, DescText = null!, StarUpDescText = null!, StarUpText = null!, StarUpPrevBtnText = null!;
    [View] private StarUpAttributeOne Now = null!, Next = null!;
    [View] private SceneObject ButtomObj = null!, CostParent = null!, CostCopyItem = null!;
    [View] private ButtonCtrl StarUpBtn = null!, StarUpPrevBtn = null!;

    private readonly List<StarUpCostOne> CostItemList = [];
    private readonly EffectLoader expEffect = new(), fullEffect = new();
    private ulong mStageUpItemGUID; // the piece that the server is asked to promote

    private EquipStarUp? Stars => LocalModelManager.Instance.EquipStarUp.GetBeanById(mSelectEquip?.data?.StarUpID ?? -1);

    private int Star => Item?.Star ?? 0;

    private bool IsFull => Stars is { } stars && Star >= stars.MaxStarNum;

    /// <summary>What a piece becomes after its last star; below 1 for the last of its series.</summary>
    private int NextStage => mSelectEquip?.data?.StageUpID ?? 0;

    private void InitStars()
    {
        (StarUpBtn.onClick, StarUpPrevBtn.onClick) = (Upgrade, Preview);
        mExpProgress.text?.SceneObject.SetActive(false); // the window has a larger one
    }

    private void StopEffects()
    {
        expEffect.StopLoad();
        fullEffect.StopLoad();
    }

    /// <param name="IsPlayType">1 after a new star, 2 after a new stage.</param>
    private void CreatrAttribute(int IsPlayType)
    {
        var isOver = IsFull && NextStage <= 0;
        var isShown = Stars is not null && !isOver;
        Now.SceneObject.SetActive(isShown);
        Next.SceneObject.SetActive(isShown);
        MaxDesText.Text = isOver ? Text("装备升星已达上限") : "";
        ExpNumText.Text = Stars is { } stars ? $"{Star}/{stars.MaxStarNum}" : "";
        (mExpProgress.max, mExpProgress.current) = (Stars?.MaxStarNum ?? 1, Star);
        if (!IsFull)
            fullEffect.StopLoad();
        else
            fullEffect.PlayUIEffect(FullEffect, mExpEffectTran, playSound: IsPlayType == 1);
        if (isShown && mSelectEquip is { } equip)
        {
            Now.SetArrowShow(false);
            Now.IsNeedPlayEffect(IsPlayType);
            Now.InitEquipData(equip, Item, Star, false);
            Next.SetArrowShow(true);
            if (IsFull)
                Next.InitEquipData(new() { EquipID = NextStage }, null, 0, true);
            else
                Next.InitEquipData(equip, Item, Star + 1, false);
        }

        CreateCostItem();
    }

    /// <summary>The price, and whether the player can pay it now.</summary>
    private void CreateCostItem()
    {
        ButtomObj.SetActive(Stars is not null && (!IsFull || NextStage > 0));
        if (!ButtomObj.ActiveSelf || mSelectEquip?.data is not { } row || Stars is not { } stars)
            return;
        List<LocalSave.RewardData> costs = IsFull ? stars.StageUpComd
            : stars.StarUpComd.TryGetValue(Star, out var price) ? [new((int)PropType.eCurrency, Stardust, price)] : [];
        while (CostItemList.Count < costs.Count)
            CostItemList.Add(CostCopyItem.Copy(CostParent).GetComponent<StarUpCostOne>()!);
        foreach (var (index, cell) in CostItemList.Index())
        {
            cell.SceneObject.SetActive(index < costs.Count);
            if (index < costs.Count)
                cell.InitData(costs[index]);
        }

        var earlier = Math.Max(0, GameConfig.GetValue<int>(EarlierStages));
        var isTooEarly = IsFull && row.StepLevel > Save.RunData.GetMaxWeeks(0) + earlier;
        var isCovered = costs.TrueForAll(StarUpCostOne.IsCovered);
        StarUpDescText.Text = isTooEarly ? Text("到达第%s1周目可升阶", row.StepLevel - earlier + 1) : isCovered ? "" : Text("升级材料不足提示");
        (StarUpText.Text, ComdText.Text) = IsFull ? (Text("升阶"), Text("升阶条件")) : (Text("升星"), Text("升星条件"));
        DescText.Text = StarUpDescText.Text.Length > 0 ? "" : Text(IsFull ? "装备升阶" : "装备升满星即可升阶");
        StarUpPrevBtn.SceneObject.SetActive(!IsFull && NextStage > 0);
        StarUpBtn.SetEnable(!isTooEarly && isCovered);
    }

    private void Upgrade()
    {
        if (Item is not { } item || Slot is not (>= 0 and var slot) || Stars is null)
            return;
        var (box, sockets) = (BoxType, item.ItemSlots);
        var gems = Enumerable.Range(0, sockets.OpenSlotNum).Where(socket => sockets.ItemIDList[socket] is not (0 or uint.MaxValue)).ToList();
        if (!IsFull)
            Save.base_lg.Item_EquipStarUp(box, slot);
        else if (gems.Count > 0)
            WindowUI.ShowWindow(WindowID.WindowID_PopWindow2, new PopWindow2Proxy(new()
            {
                title = Text("UICommon_Tip"), DescStr = Text("一键卸下宝石"), OnClickCall = () => TakeOut(box, slot, gems), LayerNum = 240,
            }));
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
}
