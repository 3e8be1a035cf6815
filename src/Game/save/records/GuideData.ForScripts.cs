/*
 * Keeps one bit of mGameSystemMask for each opened system and saves after each change. The first
 * opening of the diamond box also starts its timers and informs the server.
 */
using GameProtocol;
using Qel.Net;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class GuideData
    {
        public bool is_system_open(int system)
        {
            Debugger.Log($"is_system_open {mGameSystemMask:b}");
            // System 1 is open when the mask contains 2. The range check matters because C# shifts
            // a long by the low six bits only, so 64 would read bit 0.
            return system is >= 0 and < 64 && (mGameSystemMask >> system & 1) == 1;
        }

        public void system_open(int system)
        {
            mGameSystemMask |= 1L << system;
            Refresh();
        }

        public void SetGameSystemMask(long mask)
        {
            // Replaces the whole mask, so bits set earlier by system_open remain only if the new
            // mask has them.
            mGameSystemMask = mask;
            Refresh();
        }

        /// <summary>Tells the server of the older messages that a feature has opened.</summary>
        public void send_system_open(ushort system, Action<NetResponse>? callback) =>
            NetManager.SendInternal(new CReqSyncGameSystemMask { m_syncMsg = { m_nStatusCode = system } }, SendType.eCache, callback);

        /// <summary>The first free draw opens the boxes: their waits begin.</summary>
        public void check_diamondbox_first_open()
        {
            // The bit makes this run once; without it, each call would restart the waits.
            if (is_system_open(GAME_SYSTEM_DIAMONDBOX))
                return;
            Debug.Log("发送给服务器 钻石宝箱系统开启");
            system_open(GAME_SYSTEM_DIAMONDBOX);
            var now = (int)TimeAPI.GetTime();
            Instance.SetTimeBoxTime(TimeBoxType.BoxChoose_DiamondNormal, now);
            Instance.SetTimeBoxTime(TimeBoxType.BoxChoose_DiamondLarge, now);
            Instance.SetCustomData(PlayerSlot.SmallDrawTime, now);
            Instance.SetCustomData(PlayerSlot.GreatDrawTime, now);
            send_system_open(GAME_SYSTEM_DIAMONDBOX, callback: null);
        }
    }
}
