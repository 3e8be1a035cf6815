namespace ClientLogic.Data;

/// <summary>All that the player has paid for, and the events that reward paying.</summary>
[DataRecord]
public sealed partial class PlayerDBVipBox
{
    [Wire] public readonly CustomBitArray GiftFlag = new(21);
    [Wire] public readonly CArrayEx<MonthCardInfo> MonthCardList = new(6); // by kind of card
    [Wire] public readonly CustomBitArray ChargeFlag = new(2);
    [Wire] public readonly FirstChargeInfo FirstCharge = new(); // first-charge gift record
    // Bit p: the recharge offer at shop position p has been bought before.
    [Wire] public readonly CustomBitArray ChargedFlag = new(128);
    [Wire] public readonly VipMemberInfo VipMember = new();
    [Wire] public readonly FestivalAccMoney AccMoney = new(); // accumulated recharge event
    [Wire] public readonly PlayerDBPassport Passport = new(); // elite pass
    [Wire] public readonly NewAccMoneyData MoneyData = new(); // blessing event
    [Wire] public readonly NewAccMoneyData2 MoneyData2 = new(); // lucky-recharge event
    [Wire] public readonly NewAccMoneyData2 MoneyData3 = new(); // new blessing event
    [Wire] public readonly FestivalAccMoney AccMoney2 = new(); // festival recharge event
    [Wire] public readonly NewAccMoneyData4 MoneyData4 = new(); // new lucky-recharge event
    [Wire] public readonly NewAccMoneyData4 MoneyData5 = new(); // second new lucky-recharge event
    [Wire] public readonly PlayerDBSmallFestivalPassport SmallFestPassport = new(); // small festival pass
    [Wire] public readonly FestivalAccMoney AccMoneyNew = new(); // server-opening recharge event
    [Wire] public readonly FestivalAccMoney AccMoneyNew2 = new(); // server-opening daily recharge event
    [Wire] public readonly PlayerDBDyingPassport DyingPassport = new(); // dye pass
    [Wire] public readonly CArrayEx<PlayerDBCustomCard> CustomCardList = new(PlayerDBCustomCard.CUSTOM_CARD_TYPE_MAX);
    [Wire] public uint TotalMoneyNum;
    [Wire] public readonly NewAccMoneyData MoneyDataEnergy = new(); // energy blessing event
    [Wire] public readonly PlayerDBFestivalPassport2 Passport2 = new(); // second festival pass
    [Wire] public readonly PlayerDBPassportFineFood PassportFineFood = new();

    public PlayerDBVipBox() => MonthCardList.CleanUp();
}
