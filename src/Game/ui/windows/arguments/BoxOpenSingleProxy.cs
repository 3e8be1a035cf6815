using Game.Save;

namespace Game.Ui;

/// <summary>The arguments of the window in which diamond boxes are opened one after another.</summary>
public sealed class BoxOpenSingleProxy(BoxOpenSingleProxy.Transfer? data)
    : WindowProxy<BoxOpenSingleProxy, BoxOpenSingleProxy.Transfer>(data)
{
    public sealed class Transfer() : BoxPrices(nameof(BoxOpenSingleProxy))
    {
        public EquipSource source;
        public LocalSave.TimeBoxType boxtype;
        public DropData? data;
        /// <summary>The equipment that was in the box; below 1 until the server has answered.</summary>
        public int equipID;
        public Action? retry_callback, open_callback, close_callback, siglewishcall;

        /// <summary>How many boxes the player has opened today. The server counts them.</summary>
        protected override int NextPriceIndex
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

        /// <summary>Does nothing, since the server counts the draws.</summary>
        public void AddCount()
        {
        }

        [ForScripts]
        public void ResetCount()
        {
        }
    }
}
