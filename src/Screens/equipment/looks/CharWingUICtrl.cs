using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>The wings that the player can collect, on the hero in his clothes.</summary>
public sealed partial class CharWingUICtrl() : LooksPanel(new(static () => Tables.Wing,
    "翅膀名称_", static head => (head.HeadWingList, head.UseHeadWing),
    static id => Save.Wardrobe.CanGetWing(id), static id => Save.base_lg.Wing_Lock(id),
    static (id, isWorn) => Save.base_lg.Wing_Use(id, isWorn), (On_Wing_UnLock_OnCall, On_Wing_Wear_OnCall)))
{
    [View] private ScrollRectBase mWingScroll = null!;
    [View] private WingItemOne mWingCopyItem = null!;
    [View] private Label WingNameText = null!;

    protected override ScrollRectBase List => mWingScroll;

    protected override WingItemOne Cell => mWingCopyItem;

    protected override Label NameText => WingNameText;

    protected override void Dress(Garment look) => mHeroCtrl.InitCloth(Save.Wardrobe.ModelOf(false), look.ID, false);

    protected override void Draw(WingItemOne cell, int id, bool shines) => cell.InitData(id, shines);
}
