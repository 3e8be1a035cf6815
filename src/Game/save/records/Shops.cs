using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>
    /// Whether the window of the shop must be drawn again, and how much gold its packs hold: as much as the harvest brings in some hours.
    /// </summary>
    public sealed class ShopLocal : LocalSaveBase
    {
        private static readonly int[] packHours = [8, 24, 72];

        [JsonIgnore] public bool bRefresh = true;

        [ForScripts]
        public int get_gold_time(int index) => packHours.ElementAtOrDefault(index);

        [ForScripts]
        public int get_buy_golds(int index) => Instance.Talents.GoldPerMinute() * get_gold_time(index) * 60;

        protected override void OnRefresh() => bRefresh = true;
    }

    /// <summary>Purchases that were paid, but that the server has not confirmed yet.</summary>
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
            var index = mList.FindIndex(purchase => IdOf(purchase) == transaction.ToLowerInvariant());
            if (index < 0)
                return;
            mList.RemoveAt(index);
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
