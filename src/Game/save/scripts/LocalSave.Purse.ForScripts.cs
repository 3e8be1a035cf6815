/*
 * Gives scripts fixed names for talents, chapter progress, currencies, texts of amounts and times,
 * windows and the back key. Calls go straight to Talents, Progress, Purse, Amounts, CommonNews,
 * Badges or BackKey, so a change of behaviour belongs there, while names and signatures here must
 * suit the scripts. For currencies there are two steps: a gain is first awaited with
 * AddFlyCurrency, and the Modify_Show methods then land amounts in Purse. Some methods are
 * deliberately empty, so scripts may call them without changing anything.
 */
using Game.Services;
using Game.Ui;

namespace Game.Save;

/// <summary>Talents, chapters, money and words by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    public Dictionary<int, CardOne> GetCards() => Talents.CardsByGroup();

    public List<CardOne> GetCardsList() => Talents.SortedCards();

    public List<CardOne> GetWearCards() => Talents.LearntCards();

    public CardOne? GetCardByID(int id) => Talents.Find(id);

    public int GetCardTotalLevel() => Talents.TotalPoints();

    public int GetCardHaveLevel() => Talents.FirstLevel();

    public bool Card_HaveLevel(int id) => Talents.Has(id);

    public int Card_GetHarvestID() => Talents.HarvestTalent();

    public int Card_GetHarvestLevel() => Talents.HarvestPoints();

    public bool Card_GetHarvestAvailable() => Talents.HasBasket();

    public int Card_GetHarvestGold() => Talents.GoldPerMinute();

    public int Card_GetLevel() => Talents.TimesBought();

    /// <summary>
    /// Does nothing, so a script must not count on this call to store talents.
    /// </summary>
    public void SaveTalent()
    {
    }

    public int Stage_GetStage() => Progress.Chapter();

    /// <summary>
    /// Goes to ReturnToChapter, so treat it as a move to a chapter and not as a plain setter.
    /// </summary>
    public void Stage_SetStage(int stage) => Progress.ReturnToChapter(stage);

    public int GetMaxUnLockStage(int is_elite) => Progress.LastOpenChapter(is_elite);

    /// <summary>
    /// Calls OpenFirstChapter, so it is more than a question, whatever its name says;
    /// Stage_GetFirstIn goes to CheckFirstChapter instead.
    /// </summary>
    public bool CheckFirstIn() => Progress.OpenFirstChapter();

    public bool Stage_GetFirstIn() => Progress.CheckFirstChapter();

    public void Stage_SetFirstIn() => Progress.MarkFirstChapterSeen();

    public int GetGuideFirstIn() => Progress.FirstChapterFlag();

    public void SetGuideFirstIn() => Progress.KeepFirstChapterFlag();

    public int Stage_GetNextID(bool force) => Progress.NextBox(force);

    /// <summary>
    /// Returns nothing: it moves on to the next box. To learn which box is next, use
    /// Stage_GetNextID.
    /// </summary>
    public void Stage_GetNextEnd() => Progress.GoToNextBox();

    public void InitStageNextID() => Progress.InitBoxes();

    /// <summary>
    /// Begins the boxes at a given id, where InitStageNextID leaves the start to Progress.
    /// </summary>
    public void Stage_InitNextID(int id) => Progress.InitBoxesAt(id);

    public void Stage_CheckUnlockNext(int roomID, int is_elite) => Progress.FinishRun(roomID, is_elite);

    public void ReportStageSuccess(int level_CurrentStage, int is_elite) => Progress.ReportStage(level_CurrentStage, is_elite);

    public long GetGold() => Purse.Gold();

    public long GetDiamond() => Purse.Diamonds();

    public float UserInfo_GetOblationGold() => Purse.Offerings();

    public int UserInfo_GetDestinyKey() => Purse.DestinyKeys();

    public void InitCurrencyData(int id, bool isGain = true) => Purse.ShowChanged(id, isGain);

    public void UserInfo_SetKey(int key) => Purse.SetStamina(key);

    /// <summary>
    /// GetGold returns a long but this takes an int, so an amount above 2,147,483,647 cannot be
    /// passed through here.
    /// </summary>
    public void UserInfo_SetGold(int gold) => Purse.SetGold(gold);

    public void UserInfo_SetTalentKey(int amount) => Purse.SetTalentKeys(amount);

    public void UserInfo_UpdateDestinyKey(int value) => Purse.SetDestinyKeys(value);

    public void UserInfo_UpdateOblationGold(int value, bool add) => Purse.SetOfferings(value, add);

    /// <summary>
    /// Only queues the gain to be shown. ClearFly drops what is queued, so call that before adding
    /// a new set and not after.
    /// </summary>
    public void AddFlyCurrency(CurrencyFlyClass gain) => Purse.AwaitGain(gain);

    public void ClearFly() => Purse.ForgetAwaited();

    /// <summary>
    /// Static, so it can be called without a LocalSave at hand.
    /// </summary>
    public static List<int> GetflyCurrencyArray(string text) => Purse.AmountsIn(text);

    /// <summary>
    /// Talent keys have their own method because they carry the add flag; the other Modify_Show
    /// methods name a Currency and pass a change to Purse.Land.
    /// </summary>
    public void Modify_ShowTalentKey(long value, bool add) => Purse.LandTalentKeys(value, add);

    public string GetGoldNumStr(int amount, double decimals) => Amounts.Shorten(amount, decimals);

    public string UpdateTimeText(long seconds, bool newStyle) => Amounts.TimeLeft(seconds, newStyle);

    public string UpdateTimeText2(long seconds) => Amounts.Clock(seconds);

    public string GetDateTimeStr(long seconds) => Amounts.Date(seconds);

    public string GetCommaStr() => Amounts.ListSeparator();

    public void CloseAllWindow() => CommonNews.ShowHomeScreen();

    public void TryCloseWindow() => CommonNews.CloseCharacterWindows();

    public void TryCloseShoLiePopWindow() => CommonNews.CloseHuntQuestion();

    public void ShowCurrencyInfo(int type) => CommonNews.ExplainCurrency(type);

    public void OpenSuccessPanel(int mBuildType) => CommonNews.AnnounceReady(mBuildType);

    public bool IsNeedShowBindRed() => Badges.HasUnboundAccount();

    /// <summary>
    /// The step shows up in EscapeActionList. Keep the action that was passed, because
    /// RemoveEscapeActionList needs it to take the step back; a newly written lambda is in general
    /// not equal to it.
    /// </summary>
    public void AddEscapeActionList(Action? action) => BackKey.Instance.Add(action);

    public void RemoveEscapeActionList(Action? action) => BackKey.Instance.Remove(action);

    public void Modify_ShowGold(long delta) => Purse.Land(Currency.Gold, delta);

    public void Modify_ShowForgeKey(long delta) => Purse.Land(Currency.ForgeKeys, delta);

    public void Modify_ShowPetFood(long delta) => Purse.Land(Currency.PetFood, delta);

    public void Modify_ShowWoodKey(long delta) => Purse.Land(Currency.WoodKeys, delta);

    public void Modify_ShowStoneKey(long delta) => Purse.Land(Currency.StoneKeys, delta);

    /// <summary>Gold and diamonds are the server's alone: its next word brings the change.</summary>
    public void Modify_Gold(long gold, bool updateui)
    {
    }

    /// <inheritdoc cref="Modify_Gold"/>
    public void Modify_Diamond(long diamond, bool updateui)
    {
    }
}
