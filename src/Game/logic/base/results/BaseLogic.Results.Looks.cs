/*
 * Applies results that unlock, wear or improve parts of the player's look. TryApplyLook handles
 * portraits, wings and clothes, which are stored in Run.Head, and hands other options to
 * TryApplyFashion, which works on Run.FashionBox. If neither knows the option, the answer is false
 * and nothing has been changed, so a caller can try another feature. Argument 0 holds the option
 * in both methods, but the meaning of the later arguments depends on it.
 */
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>Fashions, portraits with their frames, wings and clothes.</summary>
public sealed partial class BaseLogic
{
    /// <summary>
    /// Stored as the worn look when the player takes one off, so 65535 cannot be used as the number
    /// of a look.
    /// </summary>
    private const ushort NoLook = ushort.MaxValue;
    private const int Photo = 0, Frame = 1; // the two kinds of portrait parts
    private const int OnlyKind = 0; // wings and clothes have no other kind
    private const int QualityWithoutItem = 6; // the quality of a fashion that no item unlocks

    /// <summary>Applies a result about the player's look. False when it is about another feature.</summary>
    private bool TryApplyLook(PDWorldClientToClientSC result)
    {
        var head = Run.Head;
        var id = result.GetArg(1);
        var isWorn = result.GetArg(2) == 1;
        var kind = result.GetArg(6);
        // Looks are stored as 16-bit numbers. Number 12 with 1 in argument 2 gives 12; with 0
        // there it gives NoLook.
        var look = isWorn ? (ushort)id : NoLook;
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_HEAD_LOCK:
                // A kind other than these two is not stored, though the notice is still sent.
                // Wings and clothes below treat other kinds in the same way.
                if (kind is Photo or Frame)
                    AddLook(kind == Frame ? head.HeadBottomList : head.HeadPhotoList, id);
                Notice.Send(NotifyConst.On_RoleIcon_UnLock_OnCall, id);
                break;
            case GAME_BUILD_LIST_OPTION_HEAD_USE:
                if (kind == Frame)
                    head.UseHeadBottom = look;
                else if (kind == Photo)
                    head.UseHeadPhoto = look;
                // Tells whether the part was put on or taken off. The notices for wings and
                // clothes carry no value, so their listeners have to read Run.Head.
                Notice.Send(NotifyConst.On_RoleIcon_Wear_OnCall, isWorn);
                break;
            case GAME_BUILD_LIST_OPTION_HEAD_WING_LOCK:
                if (kind == OnlyKind)
                    AddLook(head.HeadWingList, id);
                Notice.Send(NotifyConst.On_Wing_UnLock_OnCall, id);
                break;
            case GAME_BUILD_LIST_OPTION_HEAD_WING_USE:
                if (kind == OnlyKind)
                    head.UseHeadWing = look;
                Notice.Send(NotifyConst.On_Wing_Wear_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_LOCK:
                if (kind == OnlyKind)
                    AddLook(head.WardrobeList, id);
                Notice.Send(NotifyConst.On_YiChu_UnLock_OnCall, id);
                break;
            case GAME_BUILD_LIST_OPTION_HEAD_WARDROBE_USE:
                if (kind == OnlyKind)
                    head.UseWardrobeID = look;
                Notice.Send(NotifyConst.On_YiChu_Wear_OnCall);
                break;
            // Nothing has been changed up to here, so the result can be passed on whole.
            default: return TryApplyFashion(result);
        }

        return true;
    }

    private static void AddLook(CustomArray<HeadInfo> list, int id)
    {
        list.Shrink();
        list.Add(new HeadInfo { HeadID = (ushort)id });
    }

    private bool TryApplyFashion(PDWorldClientToClientSC result)
    {
        var box = Run.FashionBox;
        // Holds for most options. For the assistant slots argument 1 is the slot, and when a
        // quality rises argument 1 is the fashion itself.
        var fashionID = result.GetArg(2);
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY: OnFashionBought(fashionID, isPurchase: result.GetArg(3) == 1); break;
            case GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION: OnFashionUsed(fashionID, result); break;
            case GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP: OnFashionLevel(fashionID, level: result.GetArg(6)); break;
            case GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST:
                box.AsssistOpenFlag[result.GetArg(1)] = true;
                Notice.Send(NotifyConst.On_FashionSlotUnlock, result.GetArg(1));
                break;
            case GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST:
                box.RemoveAssistant(fashionID); // it leaves the place that it had before
                // The order matters: if the fashion were removed after this line, it would lose
                // its new slot too. When fashion 7 moves from slot 1 to slot 2, slot 1 is cleared
                // first.
                box.AssistList.Set(result.GetArg_BYTE(1), fashionID);
                Notice.Send(NotifyConst.On_FashionSlotSelect, result.GetArg(1), fashionID);
                break;
            case GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY: OnFashionQuality(result.GetArg(1), quality: result.GetArg(6)); break;
            default: return false;
        }

        return true;
    }

    private void OnFashionUsed(int fashionID, PDWorldClientToClientSC result)
    {
        var isWorn = result.GetArg(3) == 1;
        // The variant in argument 4 counts only when the fashion is put on. Taking off needs no
        // number, as one fashion is worn at a time.
        if (isWorn)
            Run.FashionBox.Wear(fashionID, variant: result.GetArg_BYTE(4));
        else
            Run.FashionBox.TakeOff();
        // The test spares an update once the value is 1. Taking a fashion off sets it as well, so
        // it does not tell whether one is worn now.
        if (CustomData(CUSTOM_DATA_LIST_DEFINE.IsWearFashion) != 1)
            UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.IsWearFashion, 1);
        Notice.Send(NotifyConst.Fashion_Use_OnCall, fashionID, result.GetArg(3));
        GameLogic.AttributeChangeTips();
    }

    private void OnFashionLevel(int fashionID, int level)
    {
        var fashions = Run.FashionBox.FashionList;
        // Only the key is filled in for the search, because the old level is not known here. A
        // negative index means that the fashion is not in the list; its level is then dropped, but
        // the notices still go out.
        var index = fashions.Find(new DGameKeyValue { Key = fashionID });
        if (index >= 0)
            fashions[index].Value = level;
        Notice.Send(NotifyConst.Fashion_LevelUp_OnCall, fashionID);
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
        GameLogic.AttributeChangeTips();
    }

    private void OnFashionQuality(int fashionID, int quality)
    {
        var qualities = Run.FashionBox.FashionChildInfoList;
        // Used first to search for the fashion, and then added as it is if the search finds
        // nothing.
        var entry = new PlayerFashionChildInfo { FashionID = fashionID, Quality = quality };
        var index = qualities.Find(entry);
        if (index >= 0)
            qualities[index].Quality = quality;
        else
            qualities.Add(entry);
        Notice.Send(NotifyConst.On_FashionQualityUp);
    }

    private void OnFashionBought(int fashionID, bool isPurchase)
    {
        var box = Run.FashionBox;
        // Has to be found out before the fashion is added, since the tips at the end depend on it.
        var isNew = box.FashionList.Find(new DGameKeyValue { Key = fashionID }) < 0;
        if (isNew)
            box.FashionList.Add(new DGameKeyValue { Key = fashionID, Value = 1 });
        // Kept apart from ownership: a fashion that the player already has can still be marked as
        // bought.
        if (isPurchase)
            box.FashionBuyFlag[fashionID] = true;
        Notice.Send(NotifyConst.Fashion_Buy_OnCall, fashionID);
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
        // The screens have been told in either case. A fashion that was there before changes no
        // attributes and needs no message.
        if (!isNew)
            return;
        // Comes before the row is looked up, so the change of attributes is shown even for a
        // fashion without a row.
        GameLogic.AttributeChangeTips();
        if (GetClientConfig().GetRow("Fashion", fashionID) is not { } row)
            return;
        var quality = GetFashionQuilaty(fashionID);
        // A negative quality has no colour of its own, so 6 takes its place before the colour is
        // chosen.
        if (quality < 0)
            quality = QualityWithoutItem;
        var language = LanguageManager.Instance;
        var color = LocalSave.QualityColors(quality).Hex;
        // The first placeholder takes the colour as hex text, the second the translated name. A
        // row without a name passes an empty key to the translation.
        TipsUIManager.Instance.Show(language.GetLanguageByTID("成功解锁%s1%s2",
            color, language.GetLanguageByTID(row.GetString("Name") ?? "")));
    }
}
