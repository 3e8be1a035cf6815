using ClientLogic.Logic;
using Screens.Shared;

namespace Screens.Systems;

/// <summary>Asks for a number: how many of the player's items to take apart, or how many pieces of a pet to buy.</summary>
public sealed partial class PopWindow2UICtrl
{
    private const int MaxPieces = 99;
    private const int CurrencyPayType = 1;

    /// <summary>The number or the text with which the table marks a price in a currency.</summary>
    private const int CurrencyPriceKind = 6;

    /// <inheritdoc cref="CurrencyPriceKind"/>
    private const string CurrencyPriceText = "[消耗货币]";

    [View] private Image PetBgImg = null!, PetIcon = null!;
    [View] private Label PetNumText = null!, PetNameText = null!, InputTipsText = null!;
    [View] private ButtonCtrl PetAddBtn = null!, ReduceBtn = null!, InputMaxBtn = null!;
    [View] private InputField PetNumInput = null!;

    private NumberInput number = null!;
    private int ownedPieces;

    private int MaxNumber => ownedPieces > 0 ? ownedPieces : MaxPieces;

    /// <summary>The number that the player has typed, from 1 to the largest one possible.</summary>
    public int GetInputNum() => number.Value;

    public void SetInputNum(int value) => number.Value = value;

    private void InitNumber()
    {
        number = new(PetNumInput, PetAddBtn, ReduceBtn, () => MaxNumber, _ => WritePriceQuestion(), repeats: false);
        InputMaxBtn.onClick = () => SetInputNum(MaxNumber);
    }

    private void ShowNumber()
    {
        var owned = transfer.PetItemID < 0 ? Save.GetPropByID(transfer.DecomposeID) : null;
        ownedPieces = owned?.Count ?? 0;
        PetNumText.Text = transfer.PetItemID < 0 ? $"x{ownedPieces}" : "";
        var item = owned;
        if (item is null && Tables.Character_Baby.GetBeanById(transfer.PetItemID) is { } pet)
            item = new() { EquipID = pet.UnlockCostItemID };
        if (item is not null)
        {
            SpriteManager.GetCharUI($"CharUI_Quality{item.Quality}", PetBgImg);
            SpriteManager.GetEquip(item.IdBase, PetIcon);
            PetNameText.Text = item.NameOnlyString;
        }

        InputMaxBtn.SceneObject.SetActive(ownedPieces > 0);
        SetInputNum(1);
        WritePriceQuestion();
    }

    private void WritePriceQuestion()
    {
        if (Tables.Character_Baby.GetBeanById(transfer.PetItemID) is not { } pet)
            return;
        var prices = Prices.Write(PricesOf(pet, GetInputNum()));
        DescText.Text = prices.Length > 0 ? Text("是否花费%s1购买%s2碎片", prices, Text(pet.Name ?? "")) : "";
    }

    private static IEnumerable<LocalSave.RewardData> PricesOf(Character_Baby pet, int number) =>
        from price in pet.PayType == CurrencyPayType ? pet.PriceSet1 ?? [] : []
        where price.IntValue == CurrencyPriceKind || price.StrValue == CurrencyPriceText
        let currency = price.GetArg(0, defaultValue: 0)
        let amount = price.GetArg(1, defaultValue: 0)
        where amount > 0
        select new LocalSave.RewardData((int)PropType.eCurrency, currency, amount).Times(number);

    private static void BuyPieces(int id, int number)
    {
        if (Tables.Character_Baby.GetBeanById(id) is not { } pet || PricesOf(pet, number).All(Save.IsCovered))
            LogicClient.GetSingleton().GetLogicBox().GetLogic<BaseLogic>().CharacterBabyItemID_Buy(id, number);
        else
            ShopWay.AskRecharge(static () => WindowUI.CloseWindow(WindowID.WindowID_BuyStone));
    }
}
