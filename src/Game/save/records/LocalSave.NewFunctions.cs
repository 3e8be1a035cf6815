using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Features that open with the player's level, and the first purchase, which is offered now and then.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set once the player's purchases are known.</summary>
    public bool getFirstChargeTime;

    public NewFunction? GetNewFunItem(int id) => LocalModelManager.Instance.NewFunction_Model.GetItemByID(id);

    public NewFunction? GetItemByType(int type) => LocalModelManager.Instance.NewFunction_Model.GetItemByType(type);

    public int GetNewFunOpenLevel() => GetNewFunItem(1)?.Level ?? 2;

    /// <summary>Whether the next feature is reached.</summary>
    public bool NewFunCanOpen() => GetLevel() >= GetNewFunOpenLevel() && GetNewFunItem(Math.Max(0, GetNewFunIdx()) + 1) is { } next && GetLevel() >= next.Level;

    /// <summary>Whether the player has the first pet, or what unlocks it.</summary>
    public bool HaveBabayGuide() =>
        item_lg.GetItemFirstSlot(BagBox, (uint)GameConfig.GetFirstBabyEquipID()) >= 0 || RunData.BabyList.AsSpan().ToArray().Any(pet => pet.BabyID == GameConfig.GetFirstBabyID());

    public uint GetLocalTime() => base_lg.GetLoginTime();

    /// <summary>A login on a new day is remembered.</summary>
    public void SetLoginTime()
    {
        var now = GetLocalTime();
        if (now / TimeAPI.Day != (uint)GetLastLogin() / TimeAPI.Day)
            SetNextDayLogin(true);
        SetLastLogin((int)now);
    }

    /// <summary>The player has never paid.</summary>
    public bool GetNoFirstCharge() => Vip.FirstCharge.FirstChargeTime == uint.MaxValue;

    /// <summary>Offers the first purchase on a new day, and at three levels.</summary>
    public void TryGuideFirstCharge()
    {
        if (!getFirstChargeTime || GameLogic.Hold.Guide.mCard.GetCanStartGuide() || Village.HasHeroRoad() && GetHeroModeIdx() != 2 || IsGuideTalking)
            return;
        int[] levels = [GameConfig.GetFirstCharge(), GameConfig.GetTwoCharge(), GameConfig.GetThreeCharge()];
        var offered = GetHeroFirstCharge();
        if (GetNextDayLogin() && GetNoFirstCharge())
            SetNextDayLogin(false);
        else if (GetLevel() >= levels[0] && offered < 1)
            SetHeroFirstCharge(levels[0]);
        else if (GetNoFirstCharge() && GetLevel() >= levels[1] && offered == levels[0])
            SetHeroFirstCharge(levels[1]);
        else if (GetNoFirstCharge() && GetLevel() >= levels[2] && offered == levels[1])
            SetHeroFirstCharge(levels[2]);
        else
            return;
        Notice.Send(NotifyConst.Windows.FirstPurchase);
    }
}
