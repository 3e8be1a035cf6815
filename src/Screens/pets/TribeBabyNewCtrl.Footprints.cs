using Game.App;

namespace Screens.Pets;

/// <summary>Takes apart the footprints of a pet that has learned everything, since it has no more use for them.</summary>
public sealed partial class TribeBabyNewCtrl
{
    private const int FootprintEffect = 10009069;
    private const int Bag = 2;

    [View] private SceneObject DecomposeParent = null!;
    [View] private Transform DecomposeEffectTran = null!;
    [View] private ButtonCtrl DecomposeBtn = null!;
    [View] private Label DecomposeBtnText = null!;

    private readonly EffectLoader footprintLight = new();

    private void InitFootprints() => DecomposeBtn.onClick = AskToDecompose;

    private void ShowDecomposeButton(Character_Baby? row)
    {
        var canDecompose = row is not null && IsMine && HasLearnedAll(row);
        DecomposeParent.SetActive(canDecompose);
        DecomposeBtn.SetEnable(canDecompose && Save.GetPropByID(row!.UnlockCostItemID) is { Count: > 0 });
    }

    private bool HasLearnedAll(Character_Baby row)
    {
        if (Pet.Star < Math.Min(row.TalentMaxLevel, GameConfig.GetValue<int>(Tuning.FootprintMaxStars)))
            return false;
        return Tables.Character_BabyWake.GetBeanById(row.WakeID) is null
            || Pet.Wake2Level >= GameConfig.GetValue<int>(Tuning.FootprintMaxAwakening);
    }

    private void AskToDecompose()
    {
        if (Row is not { } row || Save.GetPropByID(row.UnlockCostItemID) is not { } footprint)
            return;
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2, new PopWindow2Proxy(new()
        {
            title = Text("UICommon_Tip"),
            DescStr = Text("是否分解%s1？", LocalSave.RewardData.OfItem(row.UnlockCostItemID, count: 1).NameOf()),
            DecomposeID = row.UnlockCostItemID,
            TipsDescStr = Text("宠物碎片分解规则描述"),
            OnClickCall2 = count =>
            {
                footprintLight.PlayUIEffect(FootprintEffect, DecomposeEffectTran);
                Save.base_lg.Item_EquipDecompose(Bag, Save.mEquip.equipbag_box.GetPosNum(footprint.ItemGUID), count);
            },
        }));
    }

    /// <summary>Shows what the footprints gave, unless the window that takes items apart is open, which shows it itself.</summary>
    private void PlayDecomposeEffect(List<LocalSave.RewardData>? rewards)
    {
        footprintLight.StopLoad();
        if (rewards is { Count: > 0 } && !WindowUI.IsWindowOpened(WindowID.WindowID_EquipDecompose))
            WindowUI.ShowWindow(WindowID.WindowID_DecomposeRewardUI, new ShowLieRewardProxy(new() { RewardDataList = [.. rewards] }));
    }
}
