/*
 * Gives LooksPanel what is particular to wings: the table and saved values to read, the views to
 * fill and the calls that unlock or wear one. LooksPanel drives the whole flow, from listing to
 * the button, and holds the chosen id; this class only answers its questions.
 */
using ClientLogic.Data;
using ClientNet.Common.Collection;
using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>The panel for wings. The hero tries them on in his usual clothes.</summary>
public sealed partial class CharWingUICtrl : LooksPanel
{
    [View] private ScrollRectBase mWingScroll = null!;
    [View] private WingItemOne mWingCopyItem = null!;
    [View] private Label WingNameText = null!;

    protected override LocalModel<Garment, int> Rows => Tables.Wing;

    protected override string NamePrefix => "翅膀名称_";

    protected override CustomArray<HeadInfo> OwnedLooks => Save.RunData.Head.HeadWingList;

    protected override ushort WornId => Save.RunData.Head.UseHeadWing;

    protected override string UnlockedNotification => On_Wing_UnLock_OnCall;

    protected override string WornNotification => On_Wing_Wear_OnCall;

    protected override ScrollRectBase List => mWingScroll;

    protected override WingItemOne Cell => mWingCopyItem;

    protected override Label NameText => WingNameText;

    protected override bool CanUnLock(int id) => Save.Wardrobe.CanGetWing(id);

    protected override void UnLock(int id) => Save.base_lg.Wing_Lock(id);

    protected override void Wear(int id, bool isWorn) => Save.base_lg.Wing_Use(id, isWorn);

    /// <summary>
    /// The model comes from the save and only the wing id from the chosen row, so trying on a wing
    /// does not depend on the row's own model name.
    /// </summary>
    protected override void Dress(Garment look) => mHeroCtrl.InitCloth(Save.Wardrobe.ModelOf(isOther: false), look.ID, isOther: false);

    protected override void FillCell(WingItemOne cell, int id, bool shines) => cell.InitData(id, shines);
}
