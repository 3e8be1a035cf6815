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
    }

    public UserInfo userInfo => mSaveData.userInfo;

    public ChallengeData mChallengeData => mSaveData.mChallengeData;

    public TimeBoxData mTimeBox => mSaveData.mTimeBoxData;

    public Stage mStage => mSaveData.mStage;

    public AchieveData mAchieveData => mSaveData.mAchieveData;

    public LocalSaveExtra SaveExtra => mSaveData.mExtra;

    public FakeStageDrop mFakeStageDrop => mSaveData.mFakeStage;

    public FakeCardCost mFakeCardCost => mSaveData.mFakeCardCost;

    public ShopLocal mShop => mSaveData.mShopLocal;

    public ActiveData mActiveData => mSaveData.mActiveData;

    public LocalMail Mail => mSaveData.mMail;

    public DropCard mBoxDropCard => mSaveData.mDropCard;

    public PurchaseData mPurchase => mSaveData.mPurchase;

    public HarvestData mHarvest => mSaveData.mHarvest;

    public GuideData mGuideData => mSaveData.mGuideData;

    /// <summary>Begins anew with each start of the game.</summary>
    public BoxDropEquip mBoxDropEquip { get; } = new();
}
