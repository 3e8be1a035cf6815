using Game.Services;

namespace Game.Save;

public sealed partial class LocalSave
{
    private const int FirstChallenge = Stage_Level_activity.BeforeChallenges + 1;

    /// <summary>How often each activity can still be played.</summary>
    public sealed class ActiveData : LocalSaveBase
    {
        public List<ActiveOne> list = [];
        public uint Day;

        /// <summary>Fills up all counts on a new day. The day is 0 until the server has told the time; then the old counts stay.</summary>
        public void Init()
        {
            var today = TimeAPI.GetDaily(offset: 0);
            if (list.Count > 0 && (today == 0 || today == Day))
                return;
            list = [];
            Day = today;
            foreach (var (index, activity) in LocalModelManager.Instance.Stage_Level_activity.GetDifficults().Index())
                list.Add(new() { Index = index, Count = activity.GetCount(0) });
            Refresh();
        }
    }

    /// <summary>An activity by its index, and how often it can still be played.</summary>
    public sealed class ActiveOne
    {
        public int Index, Count;
    }

    /// <summary>Which challenge the player has come to.</summary>
    public sealed class ChallengeData : LocalSaveBase
    {
        public int ChallengeID = FirstChallenge;
        public bool bFirstIn; // not entered yet
        public bool isinit;

        public void Init()
        {
            if (isinit)
                return;
            isinit = true;
            Refresh();
        }
    }

    public List<ActiveOne> GetActives()
    {
        mActiveData.Init();
        return mActiveData.list;
    }

    public int GetActiveCount(int index)
    {
        mActiveData.Init();
        if ((uint)index < (uint)mActiveData.list.Count)
            return mActiveData.list[index].Count;
        SdkManager.CrashReport("LocaSave_Active",
            $"GetActiveCount[{index}] is out of range, mActiveData.list.Count = {mActiveData.list.Count}");
        return 0;
    }

    public void UseActiveCount(ActiveOne active)
    {
        active.Count--;
        mActiveData.Refresh();
    }

    public int Challenge_GetID() => mChallengeData.ChallengeID;

    public int Challenge_GetPassCount() => mChallengeData.ChallengeID - FirstChallenge;

    /// <summary>Sets how many challenges the player has won, as the server says.</summary>
    public void Challenge_SetPassCount(int count)
    {
        mChallengeData.ChallengeID = FirstChallenge + count;
        mChallengeData.Refresh();
    }

    public bool Challenge_IsFirstIn() => mChallengeData.bFirstIn;

    public void Challenge_SetFirstIn()
    {
        mChallengeData.bFirstIn = false;
        mChallengeData.Refresh();
    }

    public void ChallengeSucceed()
    {
        mChallengeData.bFirstIn = true;
        mChallengeData.ChallengeID++;
        mChallengeData.Refresh();
    }
}
