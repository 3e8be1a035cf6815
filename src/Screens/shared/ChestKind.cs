using Game.App;
using TimeBoxType = Game.Save.LocalSave.TimeBoxType;

namespace Screens.Shared;

/// <summary>One of the two chests of the shop, with everything in which they differ.</summary>
/// <param name="Pool">The number of the chest in requests.</param>
/// <param name="Keys">The currency that opens the chest in place of diamonds.</param>
/// <param name="ChancesRow">The row that holds the chances of its contents.</param>
public sealed record ChestKind(TimeBoxType Type, EquipSource Source, int Pool, int Keys, int ChancesRow)
{
    /// <summary>The ways to draw, as requests number them.</summary>
    private const int FreeDraw = 0, ForKey = 1, ForDiamonds = 2, FiveForDiamonds = 3, TenForDiamonds = 4, TenForKeys = 5;

    /// <summary>The number of a single draw in requests: servers count the opening of the window as the first one.</summary>
    private const int LaterDraw = 2;

    /// <summary>The kinds of points that wishes bring in festivals.</summary>
    private static readonly int[] wishPoints = [ScoreBoxes.KiteWishes, ScoreBoxes.BlossomWishes, ScoreBoxes.DrumWishes];

    public static readonly ChestKind Wicker =
        new(TimeBoxType.BoxChoose_DiamondNormal, EquipSource.EDiamond_box_normal, Pool: 0, Currency.SmallDraws, ChancesRow: 1)
    {
        KeyIcon = CurrencyType.DiamondBoxNormal,
        VideoId = VideoFor.Draw,
        Model = "Game/Models/Choujiang1",
        ClipRow = 211,
        RevealEffect = 10008129,
        ShineEffect = 10008127,
    };

    public static readonly ChestKind Oak =
        new(TimeBoxType.BoxChoose_DiamondLarge, EquipSource.EDiamond_box_large, Pool: 1, Currency.GreatDraws, ChancesRow: 2)
    {
        KeyIcon = CurrencyType.DiamondBoxLarge,
        Model = "Game/Models/Choujiang2",
        ClipRow = 210,
        RevealEffect = 10008009,
        ShineEffect = 10008128,
    };

    public CurrencyType KeyIcon { get; init; }

    /// <summary>The video that opens it; -1 for none.</summary>
    public int VideoId { get; init; } = -1;

    public string Model { get; init; } = "";

    /// <summary>The row of the configuration with the clip of a draw, and its length in seconds.</summary>
    public int ClipRow { get; init; }

    /// <summary>The light that shines when the chest bursts open.</summary>
    [IdOf("Fx_fx")] public int RevealEffect { get; init; }

    /// <summary>The light around the chest in the shop.</summary>
    [IdOf("Fx_fx")] public int ShineEffect { get; init; }

    public Box_SilverBox Row => (this == Oak ? Tables.Box_SilverBox : Tables.Box_SilverNormalBox).GetBeanById(1) ?? new();

    public bool IsFree => Save.Chests.HasFreeDraw((int)Type);

    /// <summary>Whether the player can open the chest with a video now. He is not offered one while he has a free draw.</summary>
    public bool HasVideo => !IsFree && !GameConfig.ForbidShowPearlLottery() && Save.Videos.SecondsUntilNext(VideoId) == 0;

    /// <summary>Says how many draws bring a piece of the best quality at the latest; empty if the chest does not promise one.</summary>
    public string LegendText
    {
        get
        {
            var drawsLeft = Row.DrawsToGreatPrize(Journey) - Save.RunData.WishingingLotteryBigCount2;
            var quality = Text($"equip_quality_{Row.GreatPrizeQuality(Journey, Tables)}");
            return drawsLeft > 0 ? Text("几次必得传奇装备", drawsLeft, quality) : "";
        }
    }

    public int KeyCount => Save.GetDiamondExtraCount((int)Type);

    /// <summary>Whether the chest can be opened for free or with a video, or a box of its wishes can be claimed.</summary>
    public bool IsDue => HasGift || Save.Videos.SecondsUntilNext(VideoId) == 0;

    /// <summary>Whether the chest can be opened for free, or a box of its wishes can be claimed.</summary>
    public bool HasGift => IsFree || IsWishExpEnough
        || this == Oak && Array.Exists(wishPoints, static points => Save.Events.HasBox(ScoreBoxes.Of(points)!));

    /// <summary>Whether the wishes of the week are enough for their box.</summary>
    public bool IsWishExpEnough =>
        this == Oak && Save.CurrencyData[Currency.ChestPoints] >= Tables.WeeksLotteryBox.GetBeanById(Journey)?.ConsumeLotteryExp;

    public int FivePrice => Row.FivePrice(Journey);

    public int TenPrice => Row.TenPrice(Journey, HasCardDiscount);

    /// <summary>Whether the player's card makes ten draws cheaper.</summary>
    public bool HasCardDiscount => this == Oak && Save.Cards.IsValid(PaidCard.Diamond);

    /// <summary>The player's highest journey, on which the prices and the contents depend.</summary>
    public static int Journey => Save.RunData.GetMaxWeeks(Station.Story);

    /// <summary>The chest of a type; the wicker chest for any type but the oak chest's.</summary>
    public static ChestKind Of(TimeBoxType type) => type == Oak.Type ? Oak : Wicker;

    /// <summary>Opens the window of the chest.</summary>
    /// <param name="onChanged">Called when the window opens, and after each draw.</param>
    public void Open(Action? onChanged = null, Action? onClosed = null) =>
        WindowUI.ShowWindow(WindowID.WindowID_BoxOpenSingle, new BoxOpenSingleProxy(new()
        {
            source = Source,
            boxtype = Type,
            diamonds = Row.SinglePrices(Journey),
            retry_callback = DrawOne,
            open_callback = onChanged,
            close_callback = onClosed,
        }));

    public void DrawFive() => Draw(FiveForDiamonds);

    public void DrawTen(bool forKeys) => Draw(forKeys ? TenForKeys : TenForDiamonds);

    /// <summary>Draws once: for free if possible, else for a key, else for diamonds.</summary>
    private void DrawOne()
    {
        var payment = KeyCount > 0 ? ForKey : ForDiamonds;
        Draw(IsFree ? FreeDraw : payment, LaterDraw);
    }

    private void Draw(int payment, int times = 1) => Save.base_lg.Charge_Wishing(Pool, payment, times);
}
