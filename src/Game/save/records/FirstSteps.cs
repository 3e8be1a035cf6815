using Game.App;
using Game.Battle;

namespace Game.Save;

/// <summary>Features that open with the player's level, and the offer of a first purchase.</summary>
public sealed class FirstSteps(LocalSave save)
{
    /// <summary>Values of GetHeroModeIdx: the hero road has been announced, and then its tower has been begun.</summary>
    public const int HeroRoadAnnounced = 1, HeroRoadBegun = 2;

    public NewFunction? Feature(int id) => LocalModelManager.Instance.NewFunction_Model.GetItemByID(id);

    public NewFunction? FeatureOf(int buildingType) => LocalModelManager.Instance.NewFunction_Model.GetItemByType(buildingType);

    public int FirstFeatureLevel() => Feature(1)?.Level ?? 2;

    /// <summary>Whether the next feature is reached.</summary>
    public bool IsNextFeatureReached() =>
        save.GetLevel() >= FirstFeatureLevel()
            && Feature(Math.Max(0, save.GetNewFunIdx()) + 1) is { } next && save.GetLevel() >= next.Level;

    /// <summary>Whether the player has the first pet, or the item that unlocks it.</summary>
    public bool HasFirstPet() =>
        save.item_lg.GetItemFirstSlot(LocalSave.BagBox, (uint)GameConfig.GetFirstBabyEquipID()) >= 0
            || save.RunData.BabyList.AsSpan().ToArray().Any(pet => pet.BabyID == GameConfig.GetFirstBabyID());

    public uint LoginTime() => save.base_lg.GetLoginTime();

    /// <summary>Notes the time of the login, and whether it is the first one on a new day.</summary>
    public void RememberLogin()
    {
        var now = LoginTime();
        if (now / TimeAPI.Day != (uint)save.GetLastLogin() / TimeAPI.Day)
            save.SetNextDayLogin(true);
        save.SetLastLogin((int)now);
    }

    /// <summary>Whether the player has never paid.</summary>
    public bool HasNeverPaid() => save.Vip.FirstCharge.FirstChargeTime == uint.MaxValue;

    /// <summary>Offers the first purchase on a new day, and when the player has reached each of three levels.</summary>
    public void OfferFirstPurchase()
    {
        var mustBeginHeroRoad = save.Village.HasHeroRoad() && save.GetHeroModeIdx() != HeroRoadBegun;
        if (!save.getFirstChargeTime || mustBeginHeroRoad || GameLogic.Hold.Guide.mCard.GetCanStartGuide() || LocalSave.IsGuideTalking)
            return;
        int[] levels = [GameConfig.GetFirstCharge(), GameConfig.GetTwoCharge(), GameConfig.GetThreeCharge()];
        var offeredLevel = save.GetHeroFirstCharge();
        if (save.GetNextDayLogin() && HasNeverPaid())
            save.SetNextDayLogin(false);
        else if (save.GetLevel() >= levels[0] && offeredLevel < 1)
            save.SetHeroFirstCharge(levels[0]);
        else if (HasNeverPaid() && save.GetLevel() >= levels[1] && offeredLevel == levels[0])
            save.SetHeroFirstCharge(levels[1]);
        else if (HasNeverPaid() && save.GetLevel() >= levels[2] && offeredLevel == levels[1])
            save.SetHeroFirstCharge(levels[2]);
        else
            return;
        Notice.Send(NotifyConst.Windows.FirstPurchase);
    }
}
