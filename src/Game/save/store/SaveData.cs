namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The content of the save file. A record that an older file lacks begins as a new one.</summary>
    public sealed class SaveData
    {
        public bool bInit;
        public UserInfo userInfo = new();
        public ChallengeData mChallengeData = new();
        public TimeBoxData mTimeBoxData = new();
        public Stage mStage = new();
        public AchieveData mAchieveData = new();
        public MysticShopData mMysticShopData = new();
        public LocalSaveExtra mExtra = new();
        public FakeStageDrop mFakeStage = new();
        public FakeCardCost mFakeCardCost = new();
        public ShopLocal mShopLocal = new();
        public ActiveData mActiveData = new();
        public LocalMail mMail = new();
        public DropCard mDropCard = new();
        public PurchaseData mPurchase = new();
        public HarvestData mHarvest = new();
        public GuideData mGuideData = new();
        public Dictionary<string, SaveData> Others = []; // the data of earlier accounts on this device, by their names
    }

    public UserInfo userInfo => mSaveData.userInfo;

    public ChallengeData mChallengeData => mSaveData.mChallengeData;

    public TimeBoxData mTimeBox => mSaveData.mTimeBoxData;

    /// <summary>
    /// The player's progress. Another record can take its place until the game ends. It is not written to the save file.
    /// </summary>
    public Stage mStage { get => field ?? mSaveData.mStage; set; }

    public AchieveData mAchieveData => mSaveData.mAchieveData;

    public LocalSaveExtra SaveExtra => mSaveData.mExtra;

    public FakeStageDrop mFakeStageDrop => mSaveData.mFakeStage;

    public FakeCardCost mFakeCardCost => mSaveData.mFakeCardCost;

    public ActiveData mActiveData => mSaveData.mActiveData;

    /// <summary>The announcements. Another record can take their place until the game ends. It is not written to the save file.</summary>
    public LocalMail Mail { get => field ?? mSaveData.mMail; set; }

    /// <summary>The harvest. Another record can take its place until the game ends. It is not written to the save file.</summary>
    public HarvestData mHarvest { get => field ?? mSaveData.mHarvest; set; }

    public GuideData mGuideData => mSaveData.mGuideData;
}
