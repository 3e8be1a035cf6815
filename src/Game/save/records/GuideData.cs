using GameProtocol;
using Qel.Net;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>The tutorial of the diamond box, and which systems of the game have opened.</summary>
    public sealed class GuideData : LocalSaveBase
    {
        public const ushort GAME_SYSTEM_DIAMONDBOX = 1;

        public int mDiamondBox; // the step
        public long mGameSystemMask;

        public void SetIndex(int step)
        {
            if (step != mDiamondBox + 1)
                return;
            mDiamondBox = step;
            remove();
            Refresh();
        }

        /// <summary>Whether a step of the tutorial is next and there is a free draw to show.</summary>
        public bool CheckDiamondBox(SceneObject target, int step)
        {
            if (step != mDiamondBox || step is not (0 or 1) || Instance.GetDiamondBoxFreeCount((int)TimeBoxType.BoxChoose_DiamondNormal) < 1)
                return false;
            create_mask(target);
            return true;
        }

        /// <summary>The tutorial points at nothing here: the button's own mark is enough.</summary>
        public void create_mask(SceneObject target) => remove();

        public void remove()
        {
        }

        public bool is_system_open(int system) => system is >= 0 and < 64 && (mGameSystemMask >> system & 1) == 1;

        public void system_open(int system)
        {
            mGameSystemMask |= 1L << system;
            Refresh();
        }

        public void SetGameSystemMask(long mask)
        {
            mGameSystemMask = mask;
            Refresh();
        }

        /// <summary>Tells the server of the older messages that a feature has opened.</summary>
        public void send_system_open(ushort system, Action<NetResponse>? callback) =>
            NetManager.SendInternal(new CReqSyncGameSystemMask { m_syncMsg = { m_nStatusCode = system } }, SendType.eCache, callback);

        /// <summary>The first free draw opens the boxes: their waits begin.</summary>
        public void check_diamondbox_first_open()
        {
            if (is_system_open(GAME_SYSTEM_DIAMONDBOX))
                return;
            system_open(GAME_SYSTEM_DIAMONDBOX);
            var now = (int)TimeAPI.GetTime();
            Instance.SetTimeBoxTime(TimeBoxType.BoxChoose_DiamondNormal, now);
            Instance.SetTimeBoxTime(TimeBoxType.BoxChoose_DiamondLarge, now);
            Instance.SetCustomData(PlayerSlot.SmallDrawTime, now);
            Instance.SetCustomData(PlayerSlot.GreatDrawTime, now);
            send_system_open(GAME_SYSTEM_DIAMONDBOX, null);
        }
    }
}
