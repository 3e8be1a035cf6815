namespace Game.Save;

/// <summary>
/// What is known of the player: what the server says, and what the device remembers. What follows from that, and what he can do,
/// are the rules beside it, each with its own class: <c>LocalSave.Rules</c> lists them.
/// </summary>
public sealed partial class LocalSave : IDisposable
{
    private bool isInit;

    /// <summary>Everything that is kept in the save file.</summary>
    public SaveData mSaveData { get; private set; } = new();

    public static LocalSave Instance => Singletons.Find<LocalSave>() ?? Make();

    /// <summary>Reads the save file. The first use does it.</summary>
    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        mSaveData = FileUtils.GetXml<SaveData>(SaveFile) ?? new();
        InitData();
    }

    /// <summary>Writes what waits, when the game ends, and ends the thread that does it.</summary>
    public void Dispose() => SaveWaiting();

    private static LocalSave Make()
    {
        // There before it, so that it is still there when the last file is written.
        _ = Singletons.Get<DataFolder>().Root;
        // In place before it starts: its records ask for it while they are read.
        var made = Singletons.Set(new LocalSave());
        made.Init();
        return made;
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

    /// <summary>Changes to another account. What is known of the last one waits until it comes back.</summary>
    public void ChangePlayer(string last, string next)
    {
        var left = mSaveData;
        var others = mSaveData.Others;
        mSaveData = others.Remove(next, out var data) ? data : new();
        // These belong to the device.
        mSaveData.userInfo = left.userInfo;
        mSaveData.mMail = left.mMail;
        mSaveData.Others = others;
        left.userInfo = new();
        left.mMail = new();
        left.Others = [];
        others[last] = left;
        mSaveData.mActiveData.Init();
        mSaveData.mChallengeData.Init();
        mSaveData.mTimeBoxData.Init();
        userInfo.Refresh();
    }
}
