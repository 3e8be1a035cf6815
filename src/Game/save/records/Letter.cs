using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace Game.Save;

/// <summary>What came with a letter, and what can be done with it.</summary>
public static class Letter
{
    extension(DMailInfo mail)
    {
        /// <summary>Everything that came with the letter: experience, the sum of each currency, and items.</summary>
        public List<LocalSave.RewardData> Gifts
        {
            get
            {
                List<LocalSave.RewardData> gifts = [];
                if (mail.Exp > 0)
                    gifts.Add(new((int)PropType.eCurrency, Currency.Experience, (int)mail.Exp));
                gifts.AddRange(mail.GivenMoney);
                gifts.AddRange(mail.GivenItems);
                return gifts;
            }
        }

        public bool MailHaveReward => mail.Gifts.Count > 0;

        /// <summary>Whether the player has read the letter, and nothing that came with it waits for him.</summary>
        public bool IsDone => mail.IsRead && (mail.IsTaken || !mail.MailHaveReward);

        private IEnumerable<LocalSave.RewardData> GivenMoney => Enumerable.Range(0, mail.MoneyType.GetSize())
            .Where(i => mail.MoneyValue[i] > 0 && mail.MoneyType[i] != Currency.Experience)
            .GroupBy(i => (int)mail.MoneyType[i], i => mail.MoneyValue[i])
            .Select(static amounts => new LocalSave.RewardData((int)PropType.eCurrency, amounts.Key, amounts.Sum()));

        private IEnumerable<LocalSave.RewardData> GivenItems => mail.MailItemList.AsSpan().ToArray()
            .Where(static attachment => attachment.Item.ItemGUID != ulong.MaxValue)
            .Select(static attachment =>
                new LocalSave.RewardData(id: (int)attachment.Item.ItemID, count: attachment.Item.StackCount));

        public void SendRequest(MAIL_OPERATE_TYPE operation) => LocalSave.Instance.MailOperate_OnRequest(mail.MailID, (int)operation);
    }
}
