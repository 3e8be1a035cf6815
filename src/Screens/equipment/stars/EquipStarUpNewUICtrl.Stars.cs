using Screens.Shared;

namespace Screens.Equipment;

/// <summary>
/// The page that adds stars to a piece, and promotes it after the last one. It shows what the next star or stage gives and costs.
/// </summary>
public sealed partial class EquipStarUpNewUICtrl
{
    private const int UpgradeEffectId = 10008140, FullEffectId = 10008150, BurstEffectId = 10008151;
    private const float LayoutSeconds = 0.05f; // until the lines are laid out, and can be scrolled

    [View] private ProgressTextCtrl mExpProgress = null!;
    [View] private Transform mExpEffectTran = null!;
    [View] private Label ExpNumText = null!, MaxDesText = null!, StarUpPrevBtnText = null!;
    [View] private StarUpAttributeOne Now = null!, Next = null!;
    [View] private ButtonCtrl StarUpPrevBtn = null!;
    [View] private NextStepRow Better = null!;

    private readonly EffectLoader expEffect = new(), fullEffect = new(), burstEffect = new();
    private ulong promotedGuid; // the piece that the server is asked to promote

    private EquipStarUp? StarRow => Tables.EquipStarUp.GetBeanById(chosenPiece?.data?.StarUpID ?? -1);

    private int Star => Item?.Star ?? 0;

    private bool IsFull => StarRow is { } stars && Star >= stars.MaxStarNum;

    /// <summary>The piece that the chosen one becomes after its last star; below 1 for the last piece of a series.</summary>
    private int NextStageId => chosenPiece?.data?.StageUpID ?? 0;

    private void InitStars()
    {
        PrayBtn.onClick = static () => Save.Packs.Open(SocketPackRow);
        StarUpPrevBtn.onClick = PreviewPromotion;
        mExpProgress.text?.SceneObject.SetActive(false); // the window has a larger one
    }

    private void ShowStars(int flash)
    {
        var isOver = IsFull && NextStageId <= 0;
        var isShown = StarRow is not null && !isOver;
        Now.SceneObject.SetActive(isShown);
        Next.SceneObject.SetActive(isShown);
        ButtomObj.SetActive(isShown);
        MaxDesText.Text = isOver ? Text("装备升星已达上限") : "";
        Better.Show(isOver && chosenPiece is { } best ? NextStep.BetterThan(best) : null, next => ConfirmRecastLoss(() =>
        {
            WindowUI.CloseWindow(WindowID.WindowID_EquipStarUpNew);
            next();
        }));
        ShowProgress(flash);
        if (isShown && chosenPiece is { } equip)
            ShowNowAndNext(equip, flash);
    }

    private void ShowProgress(int flash)
    {
        ExpNumText.Text = StarRow is { } stars ? $"{Star}/{stars.MaxStarNum}" : "";
        mExpProgress.max = StarRow?.MaxStarNum ?? 1;
        mExpProgress.current = Star;
        fullEffect.Show(IsFull, FullEffectId, mExpEffectTran, playSound: flash == StarUpAttributeOne.NewStar);
        if (IsFull && flash == StarUpAttributeOne.NewStar)
            burstEffect.PlayUIEffect(BurstEffectId, mExpEffectTran);
    }

    /// <summary>Shows what the piece is now, and what the next star or stage makes of it.</summary>
    private void ShowNowAndNext(LocalSave.EquipOne equip, int flash)
    {
        Now.SetArrowShow(false);
        Now.IsNeedPlayEffect(flash);
        Now.InitEquipData(equip, Item, Star, isStageUp: false);
        Next.SetArrowShow(true);
        if (IsFull) // the piece keeps what recasts have given it
            Next.InitEquipData(new() { EquipID = NextStageId }, Item, StarsAfterPromotion(), isStageUp: true);
        else
            Next.InitEquipData(equip, Item, Star + 1, isStageUp: false);
        ShowUpgradePrice();
        mSequencePool.After(LayoutSeconds, () =>
        {
            Now.ScrollTo(toEnd: !IsFull);
            Next.ScrollTo(toEnd: !IsFull);
        });
    }

    /// <summary>How many stars the next piece of the series gets for the stardust in those of this one.</summary>
    private int StarsAfterPromotion()
    {
        var nextRow = Tables.EquipStarUp.GetBeanById(Tables.Equip_equip.GetBeanById(NextStageId)?.StarUpID ?? -1);
        return nextRow?.StarsFor(StarRow!.StardustIn(Star)) ?? 0;
    }

    private void ShowUpgradePrice()
    {
        var row = chosenPiece!.data!;
        var stars = StarRow!;
        if (!IsFull)
        {
            List<LocalSave.RewardData> costs = Item is { } item && stars.NextStarPrice(item) is { } price
                ? [new((int)PropType.eCurrency, Currency.Stardust, price)]
                : [];
            ShowCosts(costs, "升星条件", "升星");
            StarUpPrevBtn.SceneObject.SetActive(NextStageId > 0);
        }
        else
        {
            var isTooEarly = row.StepLevel > Save.RunData.GetMaxWeeks(Station.Story) + Upgrades.JourneysAhead;
            ShowCosts(stars.StageUpComd, "升阶条件", "升阶", !isTooEarly);
            if (isTooEarly)
                StarUpDescText.Text = Text("到达第%s1周目可升阶", row.StepLevel - Upgrades.JourneysAhead + 1);
        }

        // The last piece of a series takes stars, too, but no promotion follows them.
        var tellsOfPromotion = NextStageId > 0 && StarUpDescText.Text.Length == 0;
        DescText.Text = tellsOfPromotion ? Text(IsFull ? "装备升阶" : "装备升满星即可升阶") : "";
    }

    private void Upgrade()
    {
        var box = BoxType;
        var slot = Slot;
        var guid = Item!.ItemGUID;
        if (StarRow is null)
            return;
        if (!IsFull)
            Save.base_lg.Item_EquipStarUp(box, slot);
        else if (!Pieces.TryOfferGemRemoval(Item!))
            Questions.Ask(Text("装备升阶提示描述"), () =>
            {
                if (Item!.ItemSlots.OpenSlotNum < 1)
                    Promote(isFree: true);
                else
                    WindowUI.ShowWindow(WindowID.WindowID_StarUpNotice,
                        new StarUpNoticeProxy(new() { SelectEquip = chosenPiece, OnCallBack = Promote }));
            });

        void Promote(bool isFree)
        {
            WindowUI.CloseWindow(WindowID.WindowID_StarUpNotice);
            promotedGuid = guid;
            Save.base_lg.Item_EquipStageUp(box, slot, isFree);
        }
    }

    private void PreviewPromotion()
    {
        if (StarRow is { } stars)
            WindowUI.Ask(new()
            {
                title = Text("升阶预览"),
                content = Text("装备升阶所需材料"),
                RewardItemList = stars.StageUpComd,
                RewardPosTop = false,
                isShowCanel = false,
            });
    }
}
