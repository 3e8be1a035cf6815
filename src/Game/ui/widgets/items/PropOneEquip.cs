using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>
/// The usual cell of an item or a currency: its picture, a frame for its quality, and its count. For a cost it can also show how many the
/// player has.
/// </summary>
public sealed partial class PropOneEquip : PropOneBase
{
    private const int RevivalCurrency = (int)CurrencyType.Reborn;
    private static readonly Color notEnoughColor = new(1, 0, 0);

    [View] public SceneObject babySoulIcon = null!;

    private readonly EffectLoader qualityEffect = new() { IsBehind = true };
    private LocalSave.EquipOne? shownItem;
    private int currencyID;

    /// <summary>What a cell shows: <see cref="CurrencyData"/> or <see cref="EquipData"/>.</summary>
    /// <param name="IsShowHave">Whether the cell also says how much the player has.</param>
    /// <param name="PanelPosZ">The depth of the window that explains the cell.</param>
    public sealed record Transfer(PropType type, object? data, bool IsShowHave = false, float PanelPosZ = 0);

    /// <param name="id">The <see cref="CurrencyType"/>.</param>
    /// <param name="NewID">The currency's place in the player's purse.</param>
    public sealed record CurrencyData(int id, long count, int NewID);

    public sealed record EquipData(int id, int count);

    public void PlayXiYouEffect([IdOf("Fx_fx")] int EffectID) => qualityEffect.PlayUIEffect(EffectID, Transform);

    public void SetBabySoulIcon() => babySoulIcon.SetActive(true);

    protected override void OnInit()
    {
        if (data is null)
        {
            SdkManager.CrashReport(nameof(PropOneEquip), "OnInit data == null.");
            return;
        }

        shownItem = null;
        currencyID = 0;
        qualityEffect.StopLoad();
        Text_Content.Text = "";
        // The number is scaled with the cell: a cell of 150 units has a font size of 30.
        Text_Value.FontSize = (int)(((RectTransform)Transform).Size.X * 30 / 150);
        Text_Value.MinFontSize = Text_Value.FontSize / 2;
        mLevelText.Transform.Parent!.SceneObject.SetActive(false);
        babySoulIcon.SetActive(false);
        Image_Type.SceneObject.SetActive(false);
        Image_QualityGold.SceneObject.SetActive(false);
        Image_Icon.Enabled = true;
        switch (data)
        {
            case { type: PropType.eEquip, data: EquipData item }:
                ShowEquip(item);
                break;
            case { type: PropType.eCurrency, data: CurrencyData money }:
                ShowCurrency(money);
                break;
            case { type: PropType.eEquip or PropType.eCurrency }:
                SdkManager.CrashReport(nameof(PropOneEquip),
                    $"OnInit data.data is not a {(data.type == PropType.eEquip ? nameof(EquipData) : nameof(CurrencyData))}.");
                break;
        }
    }

    protected override void OnClicked()
    {
        if (shownItem is { EquipID: var id })
            LocalSave.RewardData.OfItem(id).Explain(depth: data!.PanelPosZ);
        else if (currencyID > 0)
            LocalSave.RewardData.OfCurrency(currencyID, count: 0).Explain();
    }

    private void ShowEquip(EquipData item)
    {
        shownItem = new() { EquipID = item.id };
        if (data!.IsShowHave)
        {
            var owned = LocalSave.Instance.GetPropByID(item.id)?.Count ?? 0;
            ShowCount($"{owned}/{item.count}", owned >= item.count);
        }
        else
        {
            ShowCount(item.count < 2 ? "" : $"x{item.count}", isEnough: true);
        }

        SpriteManager.GetCharUI($"CharUI_Quality{shownItem.Quality}", Image_BG);
        shownItem.GetIcon(Image_Icon);
        shownItem.GetTypeIcon(Image_Type, sprite => Image_Type.SceneObject.SetActive(sprite is not null));
        Image_QualityGold.SceneObject.SetActive(shownItem.ShowQualityGoldImage);
        var step = shownItem.data?.StepLevel ?? 0;
        if ((EquipType)shownItem.PropType != EquipType.eZhanShi || step <= 0)
            return;
        mLevelText.Text = step.ToString();
        mLevelText.Transform.Parent!.SceneObject.SetActive(true);
    }

    private void ShowCurrency(CurrencyData money)
    {
        currencyID = money.NewID;
        if (data!.IsShowHave)
            ShowCount(money.count.ToString(), LocalSave.Instance.CurrencyData.ElementAtOrDefault(currencyID) >= money.count);
        else
            ShowCount(money.count < 1 ? "" : $"x{money.count}", isEnough: true);
        var row = LocalModelManager.Instance.Currency_Info.GetBeanById(LocalSave.Instance.GetFestivalCurrencyType(currencyID));
        SpriteManager.GetCharUI($"CharUI_Quality{Math.Max(0, row?.Quality ?? 0)}", Image_BG);
        if (money.id == RevivalCurrency)
        {
            Text_Content.Text = LanguageManager.Instance.GetLanguageByTID("currency_reborn");
            Image_Icon.Enabled = false;
        }
        else if (row?.Icon is { } icon)
        {
            SpriteManager.GetUICommon(icon, Image_Icon);
        }
        else
        {
            Image_Icon.Enabled = false;
        }
    }

    private void ShowCount(string text, bool isEnough)
    {
        Text_Value.Text = text;
        Text_Value.Color = isEnough ? Color.White : notEnoughColor;
    }
}
