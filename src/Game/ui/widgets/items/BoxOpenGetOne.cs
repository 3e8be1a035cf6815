using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>The cell of a thing that came out of a chest.</summary>
public sealed partial class BoxOpenGetOne : Component
{
    private const int RevivalCurrency = (int)CurrencyType.Reborn;

    [View] public SceneObject currencyparent = null!;
    [View] public SceneObject equipparent = null!;
    [View] public SceneObject Currency_Gift = null!;
    [View] public Image Currency_ImageIcon = null!;
    [View] public Label Currency_TextCount = null!;
    [View] public Label Text_Gift = null!;
    [View] public Image Equip_ImageIcon = null!;
    [View] public Image Equip_ImageBG = null!;
    [View] public Label Text_Count = null!;
    [View] public Label Text_Content = null!;

    public void Init(DropData data)
    {
        currencyparent.SetActive(data.type == PropType.eCurrency);
        equipparent.SetActive(data.type == PropType.eEquip);
        Currency_Gift.SetActive(false);
        Text_Gift.Text = LanguageManager.Instance.GetLanguageByTID("Box_Gift");
        if (data.type == PropType.eCurrency)
        {
            var isRevival = data.id == RevivalCurrency; // shown as a word, since it has no icon
            Currency_ImageIcon.Enabled = !isRevival;
            Text_Content.Text = isRevival ? LanguageManager.Instance.GetLanguageByTID("currency_reborn") : "";
            if (!isRevival)
                SpriteManager.GetUICommonCurrency((CurrencyType)data.id, Currency_ImageIcon);
            Currency_TextCount.Text = $"x{data.count}";
        }
        else if (data.type == PropType.eEquip && LocalModelManager.Instance.Equip_equip.GetBeanById(data.id) is { } item)
        {
            SpriteManager.GetEquip(item.EquipIcon, Equip_ImageIcon);
            SpriteManager.GetCharUI($"CharUI_Quality{item.Quality}", Equip_ImageBG);
            Text_Count.Text = $"x{data.count}";
        }
    }
}
