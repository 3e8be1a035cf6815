using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>Says when the shop must look again, and how much gold its packs hold: as much as a harvest of so many hours.</summary>
    public sealed class ShopLocal : LocalSaveBase
    {
        private static readonly int[] hours = [8, 24, 72];

        [JsonIgnore] public bool bRefresh = true;

        [ForScripts]
        public int get_gold_time(int index) => hours.ElementAtOrDefault(index);

        [ForScripts]
        public int get_buy_golds(int index) => Instance.Talents.GoldOfMinute() * get_gold_time(index) * 60;

        protected override void OnRefresh() => bRefresh = true;
    }

    /// <summary>Purchases that are paid but not settled.</summary>
    public sealed class PurchaseData : LocalSaveBase
    {
        public List<string> mList = [];

        /// <param name="purchase">A JSON object with a "transactionId".</param>
        [ForScripts]
        public void AddPurchase(string purchase)
        {
            mList.Add(purchase.ToLowerInvariant());
            Refresh();
        }

        [ForScripts]
        public void RemovePurchase(string transaction)
        {
            var settled = mList.FindIndex(purchase => IdOf(purchase) == transaction.ToLowerInvariant());
            if (settled < 0)
                return;
            mList.RemoveAt(settled);
            Refresh();
        }

        private static string? IdOf(string purchase)
        {
            try
            {
                return (JsonNode.Parse(purchase) as JsonObject)?["transactionid"]?.ToString();
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }
}
