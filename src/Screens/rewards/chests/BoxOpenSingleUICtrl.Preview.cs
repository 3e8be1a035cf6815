using Screens.Shared;

namespace Screens.Rewards;

/// <summary>Lists what the chest can hold, and how likely each item is.</summary>
public sealed partial class BoxOpenSingleUICtrl
{
    [View] private ButtonCtrl Button_Pray = null!, DropShowBgBtn = null!, DropShowCloseBtn = null!;
    [View] private SceneObject DropShowPanel = null!, DropShowParent = null!, DropRewardTran = null!, PrayRateParent = null!;
    [View] private Toggle DropShowBtn = null!, PrayRateBtn = null!;
    [View] private Label PrayText = null!, DropShowTitle = null!, DropShowDesc = null!, DropShowBtnText = null!, PrayRateBtnText = null!;
    [View] private ScrollView RewardRateScroll = null!;
    [View] private ChanceRow RewardRateCopyItem = null!;

    private Sheet previewSheet = null!;
    private PropCells contents = null!;
    private CopiedCells<ChanceRow> chances = null!;

    /// <summary>The items of seasons that are closed now. They are not listed.</summary>
    private static HashSet<int> GetSaiJiEquipIDList()
    {
        var closedSeasons = Tables.Season.GetAllBeans()
            .Where(static season => season.CanrivalID > 0 && !Save.IsCarnivalOpen((ushort)season.CanrivalID));
        return [.. closedSeasons.SelectMany(static season => season.LotteryFilterList)];
    }

    private void InitPreview()
    {
        previewSheet = new(DropShowPanel, DropShowCloseBtn);
        contents = new(DropRewardTran);
        chances = new(RewardRateCopyItem, RewardRateScroll.Content!.SceneObject);
        DropShowBgBtn.onClick = previewSheet.Close;
        DropShowBtn.ValueChanged = PrayRateBtn.ValueChanged = _ => FillPreview();
        Button_Pray.onClick = () =>
        {
            previewSheet.Open();
            PrayRateBtn.SceneObject.SetActive(Tables.Config_config.GetValue<int>(Tuning.HidesChances) != 1);
            if (!PrayRateBtn.SceneObject.ActiveSelf)
                DropShowBtn.IsOn = true;
            FillPreview();
        };
    }

    private void ClosePreview()
    {
        previewSheet.Close();
        DropShowBtn.IsOn = true;
    }

    private void WritePreview()
    {
        PrayText.Text = Text("祈祷预览");
        DropShowTitle.Text = Text("祈祷");
        DropShowDesc.Text = "";
        DropShowBtnText.Text = Text("祈祷预览");
        PrayRateBtnText.Text = Text("祈祷概率");
    }

    private void FillPreview()
    {
        DropShowParent.SetActive(DropShowBtn.IsOn);
        PrayRateParent.SetActive(!DropShowBtn.IsOn);
        if (!previewSheet.IsOpen)
            return;
        if (DropShowBtn.IsOn)
        {
            var items = (chest.Row.DropRewardShowDict.ElementAtOrDefault(ChestKind.Journey) ?? []).Except(GetSaiJiEquipIDList());
            contents.Show(items.Select(static id => LocalSave.RewardData.OfItem(id)).BestFirst(), posZ: -200);
        }
        else
        {
            chances.Show([.. Save.GetRewardChanceDict(chest.ChancesRow, ChestKind.Journey + 1)],
                static (row, chance) => row.Init(chance.Key, chance.Value));
        }
    }
}
