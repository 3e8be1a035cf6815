using Game.Save;
using Game.Services;

namespace Game.Ui;

/// <summary>A diamond box that is opened again and again.</summary>
public sealed class BoxOpenSingleProxy(BoxOpenSingleProxy.Transfer? data) : WindowProxy<BoxOpenSingleProxy, BoxOpenSingleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.TimeBoxType boxtype;
        /// <summary>What was in it; below 1 while the server has not told.</summary>
        public int equipID;
        /// <summary>What each further draw of the day costs.</summary>
        public int[] diamonds = [];
        public int count = 1;
        public Action? retry_callback, open_callback, close_callback, siglewishcall;

        /// <summary>The server counts the draws; the number here stays that of the opening.</summary>
        public void AddCount()
        {
        }

        public void ResetCount()
        {
        }

        public int GetStartDiamond() => Price(0);

        /// <summary>The price of the next draw.</summary>
        public int GetCurrentDiamond()
        {
            var run = LogicClient.GetSingleton().GetMainPlayer().GetGameRunData();
            var draw = boxtype switch
            {
                LocalSave.TimeBoxType.BoxChoose_DiamondNormal => run.WishingingLottery1,
                LocalSave.TimeBoxType.BoxChoose_DiamondLarge => run.WishingingLottery2,
                _ => 0,
            };
            return Price(draw);
        }

        /// <summary>Beyond the end of the list the last price stays.</summary>
        private int Price(int draw)
        {
            if (diamonds.Length > 0)
                return diamonds[Math.Min(draw, diamonds.Length - 1)];
            SdkManager.CrashReport(nameof(BoxOpenSingleProxy), "diamonds is null");
            return 0;
        }
    }
}
