using System.Text.Json.Serialization;

namespace Game.Save;

/// <summary>The platforms by whose accounts a player can log in.</summary>
public enum LoginType
{
    eInvalid = 0,
    eWeiXin = 1,
    eGP = 2,
    eGameCenter = 3,
}

public sealed partial class LocalSave
{
    /// <summary>
    /// Who plays on this device, and what the player owned when the server last told it. While gains are flying to the bar, the screen
    /// shows less than the player owns.
    /// </summary>
    public sealed partial class UserInfo : LocalSaveBase
    {
        // The account. While a login runs, the fields with _Temp hold its names, which then count before the others.
        public string UserID = "", UserName = "", UserName_Temp = "";
        [JsonIgnore] public string UserID_Temp = "";
        public ulong ServerUserID;
        public LoginType loginType;
        public long NetID;
        [JsonIgnore] public bool bLogined, bLoginedSDK;
        public bool isInit;

        // What the server says
        public int Level = 1;
        public long Exp;

        // What the screen shows
        public long Show_UsedKey, Show_Exp;

        // What only the device counts
        public long Resource;
        public int reborncount, StageDiscountID, Score;
        public short KeyTrustCount; // stamina that battles may use without a connection
        public int AdKeyCount;
        public bool guide_diamondbox;
        [JsonIgnore] public int BattleAdCount;

        /// <summary>All currencies. The save file and scripts use the properties below instead.</summary>
        [JsonIgnore] public readonly Wallet Money = new();

        /// <summary>The player's stamina, without what is still flying to the bar.</summary>
        public int Key { get => (int)Money.ShownAmount(Currency.Stamina); set => Money[Currency.Stamina] = value; }

        public long Gold { get => Money[Currency.Gold]; set => Money[Currency.Gold] = value; }

        public long Diamond { get => Money[Currency.Diamonds]; set => Money[Currency.Diamonds] = value; }

        public float OblationGold { get => Money[Currency.Offerings]; set => Money[Currency.Offerings] = (long)value; }

        public int DestinyKey { get => (int)Money[Currency.DestinyKeys]; set => Money[Currency.DestinyKeys] = value; }

        public int DiamondNormalExtraCount { get => (int)Money[Currency.SmallDraws]; set => Money[Currency.SmallDraws] = value; }

        public int DiamondLargeExtraCount { get => (int)Money[Currency.GreatDraws]; set => Money[Currency.GreatDraws] = value; }

        [ForScripts, JsonIgnore] public long Show_Diamond => Money.ShownAmount(Currency.Diamonds);

        [JsonIgnore] public long Show_TalentKey => Money.ShownAmount(Currency.TalentKeys);
    }

    public UserInfo GetUserInfo() => userInfo;

    public void SetUserInfoInit()
    {
        userInfo.isInit = true;
        Modify_TimeBoxCount(TimeBoxType.BoxChoose_DiamondNormal, 0, replace: true);
        SaveUserInfo(updateUI: false);
    }

    public void SaveUserInfo(bool updateUI)
    {
        userInfo.Refresh();
        if (updateUI)
            Purse.UpdateCurrencyUI();
    }

    /// <summary>Gives a new player some stamina, gold and diamonds until the server says how much he has.</summary>
    private void InitUserInfo()
    {
        if (!userInfo.isInit)
        {
            userInfo.Key = App.GameConfig.GetMaxKeyStartCount();
            userInfo.Diamond = 100;
            userInfo.Gold = 100;
            userInfo.KeyTrustCount = App.GameConfig.GetKeyTrustCount();
            SetUserInfoInit();
        }

        userInfo.Show_Exp = userInfo.Exp;
    }
}
