using ClientLogic.Logic;
using Game.App;

namespace Screens.Systems;

/// <summary>How many: of an item that the player has, or pieces of a pet to buy.</summary>
public sealed partial class PopWindow2UICtrl
{
    private const int MostPieces = 99;
    private const int PaidWithCurrency = 1;

    [View] private Image PetBgImg = null!, PetIcon = null!;
    [View] private Label PetNumText = null!, PetNameText = null!, InputTipsText = null!;
    [View] private ButtonCtrl PetAddBtn = null!, ReduceBtn = null!, InputMaxBtn = null!;
    [View] private InputField PetNumInput = null!;

    private int HaveItemNum;

    private int Most => HaveItemNum > 0 ? HaveItemNum : MostPieces;

    /// <summary>What the player has typed, between 1 and what there is.</summary>
    public int GetInputNum() => int.TryParse(PetNumInput.Text, out var number) ? Math.Clamp(number, 1, Most) : 1;

    public void SetInputNum(int number)
    {
        PetNumInput.Text = number.ToString();
        ReduceBtn.SetEnable(number > 1);
        PetAddBtn.SetEnable(number < Most);
    }

    private void InitNumber()
    {
        PetAddBtn.onClick = () => SetInputNum(Math.Min(GetInputNum() + 1, Most));
        ReduceBtn.onClick = () => SetInputNum(Math.Max(GetInputNum() - 1, 1));
        InputMaxBtn.onClick = () => SetInputNum(Most);
        PetNumInput.ValueChanged = _ =>
        {
            SetInputNum(GetInputNum());
            UpdatePetPriceText();
        };
    }

    private void ShowNumber()
    {
        var owned = mTransfer.PetItemID < 0 ? Local.GetPropByID(mTransfer.DecomposeID) : null;
        HaveItemNum = owned?.Count ?? 0;
        PetNumText.Text = mTransfer.PetItemID < 0 ? $"x{HaveItemNum}" : "";
        var pieces = LocalModelManager.Instance.Character_Baby.GetBeanById(mTransfer.PetItemID)?.UnlockCostItemID;
        if ((owned ?? (pieces is { } id ? new LocalSave.EquipOne { EquipID = id } : null)) is { } item)
        {
            SpriteManager.GetCharUI($"CharUI_Quality{item.Quality}", PetBgImg);
            SpriteManager.GetEquip(item.IdBase, PetIcon);
            PetNameText.Text = item.NameOnlyString;
        }

        InputMaxBtn.SceneObject.SetActive(HaveItemNum > 0);
        SetInputNum(1);
        UpdatePetPriceText();
    }

    private void UpdatePetPriceText()
    {
        if (LocalModelManager.Instance.Character_Baby.GetBeanById(mTransfer.PetItemID) is not { } pet)
            return;
        var prices = string.Concat(PricesOf(pet, GetInputNum()).Select(price =>
        {
            var text = Text("需求货币数量", price.Currency, price.Amount);
            return Owns(price.Currency, price.Amount) ? text : $"<color=#FF0000>{text}</color>";
        }));
        DescText.Text = prices.Length > 0 ? Text("是否花费%s1购买%s2碎片", prices, Text(pet.Name ?? "")) : "";
    }

    private static IEnumerable<(int Currency, long Amount)> PricesOf(Character_Baby pet, long number) =>
        from price in pet.PayType == PaidWithCurrency ? pet.PriceSet1 ?? [] : []
        where price.IntValue == 6 || price.StrValue == "[消耗货币]"
        where price.GetArg(1, 0) > 0
        select (price.GetArg(0, 0), price.GetArg(1, 0) * number);

    private static bool Owns(int currency, long amount) => Local.CurrencyData.ElementAtOrDefault(currency) >= amount;

    private static void BuyPieces(int id, int number)
    {
        if (LocalModelManager.Instance.Character_Baby.GetBeanById(id) is not { } pet || PricesOf(pet, number).All(price => Owns(price.Currency, price.Amount)))
            LogicClient.GetSingleton().GetLogicBox().GetLogic<BaseLogic>().CharacterBabyItemID_Buy(id, number);
        else if (Local.IsShowCharge())
            WindowUI.ShowPopWindowUI(Text("UICommon_Tip"), Text("是否前往充值？"), static () =>
            {
                WindowUI.CloseWindow(WindowID.WindowID_BuyStone);
                Notice.Send(NotifyConst.MainUI.MainUI_GotoShop, "ShopOneDiamond");
            });
        else
            TipsUIManager.Instance.Show(ETips.Tips_DiamondNotEnough);
    }
}
