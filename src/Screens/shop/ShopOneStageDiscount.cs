using System.Text.Json;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>A pack that the server offers to a player who has just won a chapter.</summary>
public sealed partial class ShopOneStageDiscount : ShopOneBase
{
    private const int FirstPack = 101;
    private const string AfterChapter = "1"; // a kind of conditions
    private const float CellWidth = 180;

    private static readonly Color[] lightColors = [new(1, 0.89f, 0.19f, 0.7f), new(0.73f, 1, 0.43f, 0.7f), new(0.86f, 0.5f, 1, 0.7f)];

    [View] private Label Text_Title = null!, Text_New = null!, Text_Value = null!, Text_Price = null!;
    [View] private SceneObject RewardParent = null!, itemadd = null!;
    [View] private ShopOneStageDiscountOneCtrl itemone = null!;
    [View] private ButtonCtrl Button_Click = null!;
    [View] private Image Image_BG = null!, Image_Light = null!;

    private readonly List<SceneObject> plusSigns = [];
    private CopiedCells<ShopOneStageDiscountOneCtrl> cells = null!;

    /// <summary>Whether the player has won the chapter after which the pack is offered.</summary>
    public static bool IsUnlock()
    {
        var row = Tables.Box_Activity.GetBeanById(Save.StageDiscount_GetCurrentID());
        if (row?.ShowCond is not [AfterChapter, var text] || !int.TryParse(text, out var chapter))
            return false;
        return chapter >= 0 && chapter < Save.mStage.CurrentStage;
    }

    public static bool IsValid() => IsUnlock() && Save.StageDiscount_IsValid();

    public override void OnLanguageChange()
    {
        var pack = PackOf(Save.StageDiscount_GetProductID());
        var design = Math.Abs(pack - FirstPack) % lightColors.Length;
        SpriteManager.GetMain($"ShopUI_Discount_BG{design}", Image_BG);
        Image_Light.Color = lightColors[design];
        Text_Title.Text = Text($"discount_package_{pack}");
        Text_New.Text = Text($"discount_package_{pack}描述");
        Text_Value.Text = Text("discount_value");
        Text_Price.Text = Text("discount_buy");
    }

    protected override void Awake()
    {
        cells = new(itemone, RewardParent);
        itemadd.SetActive(false);
        Button_Click.onClick = static () => Save.StageDiscount_Send(UpdatePack);
    }

    /// <summary>Places the rewards side by side in the middle, with a plus between each two.</summary>
    protected override void OnInit(int id)
    {
        var rewards = Save.StageDiscount_GetList() ?? [];
        var leftX = (rewards.Count - 1) * -CellWidth / 2;
        cells.Show([.. rewards.Index()], (cell, reward) =>
        {
            cell.Init(reward.Item.id, reward.Item.count);
            ((RectTransform)cell.Transform).AnchoredPosition = new(leftX + reward.Index * CellWidth, 0);
        });
        while (plusSigns.Count < rewards.Count - 1)
            plusSigns.Add(itemadd.Copy(RewardParent));
        foreach (var (index, plusSign) in plusSigns.Index())
        {
            plusSign.SetActive(index < rewards.Count - 1);
            ((RectTransform)plusSign.Transform).AnchoredPosition = new(leftX + (index + 0.5f) * CellWidth, 0);
        }

        OnLanguageChange();
    }

    /// <summary>The number of a pack, with which the name of its product ends.</summary>
    private static int PackOf(string? product)
    {
        if (product is not { Length: > 3 })
            return FirstPack;
        return int.TryParse(product[^3..], out var pack) ? pack : 0;
    }

    /// <summary>Changes to the pack in the server's answer, if that is no longer the one that is shown.</summary>
    private static void UpdatePack(string answer)
    {
        try
        {
            if (JsonSerializer.Deserialize<LocalSave.StageDiscountBody>(answer)?.Current?.product_id == Save.StageDiscount_GetProductID())
                return;
        }
        catch (JsonException)
        {
            Debugger.Log("StageDiscount_Init init failed! ::: " + answer);
            return;
        }

        TipsUIManager.Instance.Show(ETips.Tips_StageDiscountChange);
        Save.StageDiscount_Init(answer);
    }
}

/// <summary>One currency in the pack.</summary>
public sealed partial class ShopOneStageDiscountOneCtrl : Component
{
    private const int Revival = 4;

    [View] private Label Text_Count = null!, Text_Content = null!;
    [View] private Image Image_Icon = null!;

    public void Init(int type, int count)
    {
        var hasIcon = HasIcon(type);
        Image_Icon.SceneObject.SetActive(hasIcon);
        if (hasIcon)
            SpriteManager.GetUICommonCurrency((CurrencyType)type, Image_Icon);
        Text_Content.Text = type == Revival ? Text("currency_reborn") : "";
        Text_Count.Text = $"x{count}";
    }

    /// <summary>Whether there is a picture for a currency.</summary>
    private static bool HasIcon(int type) => (CurrencyType)type is CurrencyType.Gold or CurrencyType.Diamond or CurrencyType.Key
        or CurrencyType.DiamondBoxNormal or CurrencyType.DiamondBoxLarge
        or (>= CurrencyType.Equip_Random_Quality_1 and <= CurrencyType.Equip_Random_Quality_8)
        or CurrencyType.EquipExp_Random or CurrencyType.Free_Ad;
}

/// <summary>A star that turns while it comes and goes.</summary>
public sealed class ShopUI_Discount_StarCtrl : Component
{
    private const float MaxStartSeconds = 1, TwinkleSeconds = 2, PauseSeconds = 0.33f;

    private Sequence? twinkle;

    protected override void OnEnable()
    {
        Twinkle(0);
        twinkle = Tweens.After(Game.Battle.GameLogic.Random(0f, MaxStartSeconds),
            () => twinkle = Tweens.New().Change(TwinkleSeconds, progress => Twinkle(2 * progress), Ease.Linear).Wait(PauseSeconds).Loop());
    }

    protected override void OnDisable() => twinkle?.Kill();

    /// <param name="halfTurns">How many half turns the star has made. It is largest after 1, and gone again after 2.</param>
    private void Twinkle(float halfTurns)
    {
        var size = 1 - MathF.Abs(1 - halfTurns);
        Transform.LocalScale = new(size, size, 1);
        Transform.EulerAngles = new(0, 0, 180 * halfTurns);
    }
}
