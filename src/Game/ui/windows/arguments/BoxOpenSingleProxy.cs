using Game.Save;

namespace Game.Ui;

/// <summary>A diamond box that is opened again and again.</summary>
public sealed class BoxOpenSingleProxy(BoxOpenSingleProxy.Transfer? data)
    : WindowProxy<BoxOpenSingleProxy, BoxOpenSingleProxy.Transfer>(data)
{
    public sealed class Transfer() : BoxPrices(nameof(BoxOpenSingleProxy))
    {
        public EquipSource source;
        public LocalSave.TimeBoxType boxtype;
        public DropData? data;
        /// <summary>What was in it; below 1 while the server has not told.</summary>
        public int equipID;
        public Action? retry_callback, open_callback, close_callback, siglewishcall;

        /// <summary>The server counts the draws of a day.</summary>
        protected override int Draw
        {
            get
            {
                var run = LogicClient.GetSingleton().GetMainPlayer().GetGameRunData();
                return boxtype switch
                {
                    LocalSave.TimeBoxType.BoxChoose_DiamondNormal => run.WishingingLottery1,
                    LocalSave.TimeBoxType.BoxChoose_DiamondLarge => run.WishingingLottery2,
                    _ => 0,
                };
            }
        }

        /// <summary>Does nothing: the server counts, and the number here stays that of the opening.</summary>
        public void AddCount()
        {
        }

        [ForScripts]
        public void ResetCount()
        {
        }
    }
}
