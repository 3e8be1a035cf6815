namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The save file of the device. A record that an older file lacks begins anew.</summary>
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
        public Dictionary<string, SaveData> Others = []; // of the accounts that have played here before, by their names
    }

    public UserInfo userInfo => mSaveData.userInfo;

    public ChallengeData mChallengeData => mSaveData.mChallengeData;

    public TimeBoxData mTimeBox => mSaveData.mTimeBoxData;

    /// <summary>
    /// Another one can take its place for as long as the game runs; the file keeps its own. So it is with mails and harvest.
    /// </summary>
    public Stage mStage { get => field ?? mSaveData.mStage; set; }

    public AchieveData mAchieveData => mSaveData.mAchieveData;

    public LocalSaveExtra SaveExtra => mSaveData.mExtra;

    public FakeStageDrop mFakeStageDrop => mSaveData.mFakeStage;

    public FakeCardCost mFakeCardCost => mSaveData.mFakeCardCost;

    public ActiveData mActiveData => mSaveData.mActiveData;

    /// <inheritdoc cref="mStage"/>
    public LocalMail Mail { get => field ?? mSaveData.mMail; set; }

    /// <inheritdoc cref="mStage"/>
    public HarvestData mHarvest { get => field ?? mSaveData.mHarvest; set; }

    public GuideData mGuideData => mSaveData.mGuideData;
}
