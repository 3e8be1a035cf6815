using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace Screens.Home;

/// <summary>What came with a letter, and what can be done with it.</summary>
public static class Letter
{
    private const int Experience = 14;

    extension(DMailInfo mail)
    {
        /// <summary>Everything in it: experience, money by its kind, things.</summary>
        public List<LocalSave.RewardData> Gifts =>
        [
            .. mail.Exp > 0 ? [new((int)PropType.eCurrency, Experience, (int)mail.Exp)] : Array.Empty<LocalSave.RewardData>(),
            .. Enumerable.Range(0, mail.MoneyType.GetSize()).Where(i => mail.MoneyValue[i] > 0 && mail.MoneyType[i] != Experience)
                .GroupBy(i => (int)mail.MoneyType[i], i => mail.MoneyValue[i])
                .Select(static sum => new LocalSave.RewardData((int)PropType.eCurrency, sum.Key, sum.Sum())),
            .. mail.Things.Select(static attachment =>
                new LocalSave.RewardData(id: (int)attachment.Item.ItemID, count: attachment.Item.StackCount)),
        ];

        public bool MailHaveReward => mail.Gifts.Count > 0;

        private IEnumerable<MailItemInfo> Things =>
            mail.MailItemList.AsSpan().ToArray().Where(static attachment => attachment.Item.ItemGUID != ulong.MaxValue);

        public void Ask(MAIL_OPERATE_TYPE wish) => Save.MailOperate_OnRequest(mail.MailID, (int)wish);
    }
}
