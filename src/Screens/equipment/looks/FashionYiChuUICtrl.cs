/*
 * Gives LooksPanel what is particular to outfits: their table, the saved list and worn id, the
 * views and the calls behind the button. LooksPanel decides when each is used and keeps the
 * choice, so a change to the flow there also reaches this panel.
 */
using ClientLogic.Data;
using ClientNet.Common.Collection;
using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>The panel for outfits of the wardrobe, which only change how the hero looks.</summary>
public sealed partial class FashionYiChuUICtrl : LooksPanel
{
    [View] private ScrollRectBase mYiChuScroll = null!;
    [View] private WingItemOne mYiChuCopyItem = null!;
    [View] private Label YiChuNameText = null!;

    protected override LocalModel<Garment, int> Rows => Tables.Wardrobe;

    protected override string NamePrefix => "衣橱名称_";

    protected override CustomArray<HeadInfo> OwnedLooks => Save.RunData.Head.WardrobeList;

    protected override ushort WornId => Save.RunData.Head.UseWardrobeID;

    protected override string UnlockedNotification => On_YiChu_UnLock_OnCall;

    protected override string WornNotification => On_YiChu_Wear_OnCall;

    protected override ScrollRectBase List => mYiChuScroll;

    protected override WingItemOne Cell => mYiChuCopyItem;

    protected override Label NameText => YiChuNameText;

    protected override bool CanUnLock(int id) => Save.Wardrobe.CanGetClothes(id);

    protected override void UnLock(int id) => Save.base_lg.Wardrobe_Lock(id);

    protected override void Wear(int id, bool isWorn) => Save.base_lg.Wardrobe_Use(id, isWorn);

    /// <summary>
    /// Here the row itself supplies the model, and -1 goes in where the wing panel passes a wing
    /// id. A row without a model name hands over an empty string instead of null.
    /// </summary>
    protected override void Dress(Garment look) => mHeroCtrl.InitCloth(look.ModelName ?? "", wingID: -1, isOther: false);

    protected override void FillCell(WingItemOne cell, int id, bool shines) => cell.InitYiChuData(id, shines);
}
