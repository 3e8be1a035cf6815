/*
 * Gives each small fact a getter and setter over one of two stores. Device values go through
 * PlayerPrefsEncrypt under a key from SettingKey, which starts with CharGUID, so the character
 * must be known before they are read. Server values are read from CustomData and written through
 * SetCustomData, or through RaiseSlot where a value may only grow. FirstSteps builds its login and
 * purchase logic on several of them.
 */
using ClientLogic.GameCommon;
using Game.Core;

namespace Game.Save;

/// <summary>
/// Small facts about a character, such as which step of a tutorial was shown and which badge was seen. Some are kept on the device, for
/// each character by itself; the others in slots of the server.
/// </summary>
public sealed partial class LocalSave
{
    /// <summary>
    /// A plain field, which uses neither the device keys nor the server slots.
    /// </summary>
    public bool showNewCurrency;

    public int GetPlayerPrefs(string key, string subKey) => PlayerPrefsEncrypt.GetInt(SettingKey(key, subKey));

    public void SetPlayerPrefs(string key, string subKey, int value) => PlayerPrefsEncrypt.SetInt(SettingKey(key, subKey), value);

    public bool GetPlayerPrefsBool(string key, string subKey) => PlayerPrefsEncrypt.GetBool(SettingKey(key, subKey));

    public void SetPlayerPrefsBool(string key, string subKey, bool value) => PlayerPrefsEncrypt.SetBool(SettingKey(key, subKey), value);

    // Kept on the device
    public bool GetOpenBuild(int type) => GetPlayerPrefsBool("open_card", $"{type}");

    /// <summary>
    /// The type becomes the end of the key, so each building type has an entry of its own: type 3
    /// is stored under the character's id followed by open_card3.
    /// </summary>
    public void SetOpenBuild(int type, bool value) => SetPlayerPrefsBool("open_card", $"{type}", value);

    public bool GetTribeShowTips(int type) => GetPlayerPrefsBool("show_tips", $"{type}");

    public void SetTribeShowTips(int type, bool value) => SetPlayerPrefsBool("show_tips", $"{type}", value);

    public void SetQuickComplete(int type, bool value) => SetPlayerPrefsBool("quick_complete", $"{type}", value);

    /// <summary>
    /// Defaults to true, so the visit counts as the first until false has been stored.
    /// </summary>
    public bool GetFirstEnterGodsPlace() => PlayerPrefsEncrypt.GetBool(SettingKey("first_enter"), defaultValue: true);

    /// <summary>Sets the flag, but only while the player is in the gods' realm.</summary>
    public void SetFirstEnterGodsPlace(bool value)
    {
        // In another mode the call does nothing, and the next visit to the realm still counts as
        // the first.
        if ((STATION_TYPE)currentMode == STATION_TYPE.SECRET)
            PlayerPrefsEncrypt.SetBool(SettingKey("first_enter"), value);
    }

    public bool GetFirstEnterHeroMode() => PlayerPrefsEncrypt.GetBool(SettingKey("first_enter_hero"), defaultValue: true);

    /// <summary>
    /// Unlike the flag of the gods' realm, this one is stored in whatever mode the player is.
    /// </summary>
    public void SetFirstEnterHeroMode(bool value) => PlayerPrefsEncrypt.SetBool(SettingKey("first_enter_hero"), value);

    /// <summary>The style that the rooms of this run have, as the names of their maps begin with it.</summary>
    public string GetRndStylePrefix() => PlayerPrefsEncrypt.GetString(SettingKey("style_prefix"));

    public void SetRndStylePrefix(string value) => PlayerPrefsEncrypt.SetString(SettingKey("style_prefix"), value);

    public int GetRndStyleSound() => GetPlayerPrefs("style_sid", subKey: "");

    /// <summary>
    /// The empty subKey adds nothing, so the key is just the character's id and style_sid.
    /// </summary>
    public void SetRndStyleSound(int value) => SetPlayerPrefs("style_sid", subKey: "", value);

    public int GetTipsIndex() => GetPlayerPrefs("tips_idx", subKey: "");

    public void SetTipsIndex(int value) => SetPlayerPrefs("tips_idx", subKey: "", value);

    public bool GetNextDayLogin() => GetPlayerPrefsBool("next_day_login", subKey: "");

    /// <summary>
    /// FirstSteps.RememberLogin sets this when the day number has changed, and OfferFirstPurchase
    /// clears it once it has used it for an offer.
    /// </summary>
    public void SetNextDayLogin(bool value) => SetPlayerPrefsBool("next_day_login", subKey: "", value);

    public bool GetWeekCardRed() => GetPlayerPrefsBool("week_card", "red");

    public void SetWeekCardRed(bool value) => SetPlayerPrefsBool("week_card", "red", value);

    public bool GetFundBuyRed() => GetPlayerPrefsBool("fund_buy", "red");

    public void SetFundBuyRed(bool value) => SetPlayerPrefsBool("fund_buy", "red", value);

    // Kept by the server
    public int GetNewFunIdx() => CustomData[PlayerSlot.NewFunction];

    /// <summary>
    /// A lower value is ignored: after 3, setting 2 leaves 3. FirstSteps takes the feature one
    /// above this value as the next to open.
    /// </summary>
    public void SetNewFunIdx(int value) => RaiseSlot(PlayerSlot.NewFunction, value);

    public int GetTribeGuideIdx() => CustomData[PlayerSlot.TribeLesson];

    /// <summary>
    /// Written directly, so unlike the slots that use RaiseSlot it can also go back.
    /// </summary>
    public void SetTribeGuideIdx(int value) => SetCustomData(PlayerSlot.TribeLesson, value);

    public int GetGuideStageNum() => CustomData[PlayerSlot.StageLesson];

    public void SetGuideStageNum(int value) => RaiseSlot(PlayerSlot.StageLesson, value);

    public int GetHeroModeIdx() => CustomData[PlayerSlot.HeroRoadNews];

    /// <summary>
    /// FirstSteps compares this with HeroRoadAnnounced and HeroRoadBegun; with a hero road in the
    /// village, no first purchase is offered until it equals HeroRoadBegun.
    /// </summary>
    public void SetHeroModeIdx(int value) => SetCustomData(PlayerSlot.HeroRoadNews, value);

    public int GetHeroFirstDead() => CustomData[PlayerSlot.FirstDefeat];

    public void SetHeroFirstDead(int value) => SetCustomData(PlayerSlot.FirstDefeat, value);

    /// <summary>
    /// Holds the level threshold of the last offer, not a count. With thresholds 3, 5 and 8, a
    /// player at level 5 with 0 here gets 3 first, and 5 only on a later call.
    /// </summary>
    public int GetHeroFirstCharge() => CustomData[PlayerSlot.FirstCharge];

    public void SetHeroFirstCharge(int value) => SetCustomData(PlayerSlot.FirstCharge, value);

    public void SetForgeGuide(int value) => SetCustomData(PlayerSlot.ForgeLesson, value);

    public int GetBattleGuideAgain() => CustomData[PlayerSlot.SecondBattleLesson];

    public void SetBattleGuideAgain(int value) => SetCustomData(PlayerSlot.SecondBattleLesson, value);

    public int GetGodsPunishStage() => CustomData[PlayerSlot.DreamStage];

    public void SetGodsPunishStage(int value) => SetCustomData(PlayerSlot.DreamStage, value);

    public void SetBabyGuide(int value) => SetCustomData(PlayerSlot.PetLesson, value);

    public int GetLastLogin() => CustomData[PlayerSlot.LastLogin];

    /// <summary>
    /// The login time is a uint cast to int; RememberLogin casts it back before it divides by the
    /// length of a day, so the value survives the round trip.
    /// </summary>
    public void SetLastLogin(int value) => SetCustomData(PlayerSlot.LastLogin, value);

    public bool GetShowNewCurrency() => showNewCurrency;

    public void SetShowNewCurrency(bool value) => showNewCurrency = value;

    /// <summary>
    /// The parts are joined without a separator, so a new key must not equal an existing key plus
    /// its subKey. Changing a key's text leaves the values stored under the old one unread.
    /// </summary>
    private string SettingKey(string key, string subKey = "") => $"{CharGUID}{key}{subKey}";

    /// <summary>Sets a slot that never falls, such as the last step of a tutorial.</summary>
    private void RaiseSlot(int slot, int value)
    {
        // An equal value is skipped too, which spares a needless write.
        if (value > CustomData[slot])
            SetCustomData(slot, value);
    }
}
