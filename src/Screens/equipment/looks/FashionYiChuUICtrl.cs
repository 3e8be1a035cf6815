using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>Clothes that are only a look.</summary>
public sealed partial class FashionYiChuUICtrl() : LooksPanel(new(static () => Tables.Wardrobe,
    "衣橱名称_", static head => (head.WardrobeList, head.UseWardrobeID),
    static id => Save.Wardrobe.CanGetClothes(id), static id => Save.base_lg.Wardrobe_Lock(id),
    static (id, isWorn) => Save.base_lg.Wardrobe_Use(id, isWorn), (On_YiChu_UnLock_OnCall, On_YiChu_Wear_OnCall)))
{
    [View] private ScrollRectBase mYiChuScroll = null!;
    [View] private WingItemOne mYiChuCopyItem = null!;
    [View] private Label YiChuNameText = null!;

    protected override ScrollRectBase List => mYiChuScroll;

    protected override WingItemOne Cell => mYiChuCopyItem;

    protected override Label NameText => YiChuNameText;

    protected override void Dress(Garment look) => mHeroCtrl.InitCloth(look.ModelName ?? "", -1, false);

    protected override void Draw(WingItemOne cell, int id, bool shines) => cell.InitYiChuData(id, shines);
}
