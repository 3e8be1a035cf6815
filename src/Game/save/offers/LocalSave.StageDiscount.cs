using System.Text.Json;
using System.Text.Json.Serialization;
using Game.App;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

/// <summary>An offer that the shop makes for the player's progress.</summary>
public sealed partial class LocalSave
{
    /// <summary>The present offer; null when there is none.</summary>
    public StageDiscountBody? mStageDiscount { get; private set; }

    /// <summary>What was bought last, and what is offered now.</summary>
    public sealed class StageDiscountBody
    {
        [JsonPropertyName("purchased_info")] public StageDiscountInfo? Purchased { get; set; }

        [JsonPropertyName("current_purchase")] public StageDiscountCurrent? Current { get; set; }

        [JsonIgnore] public bool IsValid => Current is { product_id.Length: > 0, reward_info.Length: > 0 };

        [ForScripts]
        [JsonIgnore] public bool Is_Ad_Free => Get_LastID() > 0;

        public int Get_LastID() => OfferOf(Purchased?.product_id);

        public int Get_CurrentID() => OfferOf(Current?.product_id);

        /// <summary>The rewards, each written as "type,id,count".</summary>
        public List<DropData> GetList()
        {
            string?[] texts = IsValid ? Current!.reward_info! : [];
            return [.. texts.Select(ReadDrop).OfType<DropData>()];
        }

        public override string ToString()
        {
            var rewards = string.Join(',', Current?.reward_info ?? []);
            return $"StageDiscount: boughtid:{Purchased?.product_id} nextid:{Current?.product_id} next rewards:{rewards}";
        }

        /// <summary>An offer is numbered by the last three digits of its product.</summary>
        private static int OfferOf(string? product) => product is { Length: > 3 } ? Number(product[^3..]) : 0;

        /// <summary>Null for a text that is no reward.</summary>
        private static DropData? ReadDrop(string? text)
        {
            if (text?.Split(',') is not [var typeText, var idText, var countText])
                return null;
            var type = Number(typeText);
            var id = Number(idText);
            var count = Number(countText);
            return type == 0 || id == 0 || count == 0 ? null : new((PropType)type, id, count);
        }

        private static int Number(string text) => int.TryParse(text, out var number) ? number : 0;
    }

    public sealed record StageDiscountInfo(string? product_id);

    public sealed record StageDiscountCurrent(string? product_id, string[]? reward_info);

    /// <summary>Takes over an offer as the server describes it. Without a description the offer ends.</summary>
    public void StageDiscount_Init(string? data)
    {
        Debugger.Log("StageDiscount_Init " + data);
        var hadOffer = mStageDiscount is not null;
        mStageDiscount = null;
        if (!string.IsNullOrEmpty(data))
        {
            mStageDiscount = ReadOffer(data);
            Debugger.Log(mStageDiscount?.ToString() ?? "StageDiscount_Init init failed! ::: " + data);
        }

        if (hadOffer || !string.IsNullOrEmpty(data))
            Notice.Send(NotifyConst.ShopUI.ShopUI_Update);
    }

    public string StageDiscount_GetProductID() => mStageDiscount?.Current?.product_id ?? "";

    /// <summary>The number of the present offer; 9999 when there is none.</summary>
    public int StageDiscount_GetCurrentID() => mStageDiscount?.Get_CurrentID() ?? 9999;

    public bool StageDiscount_IsValid() => mStageDiscount?.IsValid == true;

    public List<DropData>? StageDiscount_GetList() => mStageDiscount?.GetList();

    /// <summary>Asks the server for the offer. Today's servers never answer.</summary>
    public void StageDiscount_Send(Action<string> callback) =>
        NetManager.SendInternal(new CQueryFirstRewardInfoPacket(), SendType.eLoop, answer =>
        {
            if (answer.error is { } error)
                callback(error.m_strInfo);
        });

    /// <summary>Null for a text that describes no offer.</summary>
    private static StageDiscountBody? ReadOffer(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<StageDiscountBody>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
