namespace Game.Save;

/// <summary>
/// What is known of the player: what the server says, and what the device remembers. What follows from it is decided by rules in classes
/// of their own, which <c>LocalSave.Rules</c> lists.
/// </summary>
public sealed partial class LocalSave : IDisposable
{
    private bool isInit;

    /// <summary>Everything that is kept in the save file.</summary>
    public SaveData mSaveData { get; private set; } = new();

    public static LocalSave Instance => Singletons.Find<LocalSave>() ?? Make();

    /// <summary>Reads the save file, when it is called for the first time.</summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        if (FileUtils.GetXml<SaveData>(SaveFile) is { } saved)
            mSaveData = saved;
        else
            Debug.LogWarning("localsave is null!");
        InitData();
    }

    /// <summary>Writes all changes that are still waiting, when the game ends.</summary>
    public void Dispose() => SavePending();

    /// <summary>Changes to another account. The data of the last one is kept until that account plays again.</summary>
    /// <param name="lastAccount">The name of the account that has played.</param>
    /// <param name="nextAccount">The name of the account that will play.</param>
    public void ChangePlayer(string lastAccount, string nextAccount)
    {
        var lastData = mSaveData;
        var otherAccounts = mSaveData.Others;
        mSaveData = otherAccounts.Remove(nextAccount, out var data) ? data : new();
        // The user's details and the announcements belong to the device, not to an account.
        mSaveData.userInfo = lastData.userInfo;
        mSaveData.mMail = lastData.mMail;
        mSaveData.Others = otherAccounts;
        lastData.userInfo = new();
        lastData.mMail = new();
        lastData.Others = [];
        otherAccounts[lastAccount] = lastData;
        mSaveData.mActiveData.Init();
        mSaveData.mChallengeData.Init();
        mSaveData.mTimeBoxData.Init();
        userInfo.Refresh();
    }

    private static LocalSave Make()
    {
        // Singletons end in reverse order: the data folder must outlive the save, which writes its last files into it.
        _ = Singletons.Get<DataFolder>().Root;
        // Registered before it is initialised, since its records use LocalSave.Instance while they are read.
        var save = Singletons.Set(new LocalSave());
        save.Init();
        return save;
    }

    private void InitData()
    {
        LocalModelManager.Instance.Player = new SavedPlayer(this);
        RunData.RunningGuardWeek = () => IsInBattle && BattleIn is { } run ? run.GuardTribeWeekID : -1;
        mSaveData.mActiveData.Init();
        Mail.Init();
        InitUserInfo();
        mSaveData.mChallengeData.Init();
        InitKeyTime();
        mSaveData.mTimeBoxData.Init();
        if (userInfo.Level == 1)
            mStage.FirstIn = false;
        SaveExtra.Init();
    }
}
