namespace Game.App;

public static partial class NotifyConst
{
    /// <summary>What calls for a window, or lets one go. The rules send it; <see cref="Game.Ui.Usher"/> knows which window it is.</summary>
    public static class Windows
    {
        /// <summary>With a <see cref="Game.Ui.PopWindowProxy.Transfer"/>.</summary>
        public const string Question = "Windows_Question";

        /// <summary>With a <see cref="Game.Ui.PopWindow2Proxy.Transfer"/>.</summary>
        public const string Hint = "Windows_Hint";

        /// <summary>Nobody needs the answer any more.</summary>
        public const string QuestionGone = "Windows_QuestionGone";

        /// <summary>The server has answered, or will not.</summary>
        public const string Answered = "Windows_Answered";

        /// <summary>Back to the home screen, with what is to be done behind the curtain.</summary>
        public const string Home = "Windows_Home";

        /// <summary>Closes windows, because another feature needs the screen.</summary>
        public const string MakeRoom = "Windows_MakeRoom";

        public const string CharacterGone = "Windows_CharacterGone";
        public const string GameTooOld = "Windows_GameTooOld";
        public const string WhichCharacter = "Windows_WhichCharacter";
        public const string NameWanted = "Windows_NameWanted";
        public const string RatingWanted = "Windows_RatingWanted";
        public const string OtherPlayer = "Windows_OtherPlayer";
        public const string CurrencyInfo = "Windows_CurrencyInfo";

        /// <summary>No skill comes for the offering.</summary>
        public const string SkillRefused = "Windows_SkillRefused";

        /// <summary>With the mail that is shown first.</summary>
        public const string Mail = "Windows_Mail";

        /// <summary>With a <see cref="Game.Ui.LevelUpProxy.Transfer"/>.</summary>
        public const string LevelUp = "Windows_LevelUp";

        /// <summary>With the kind of the building.</summary>
        public const string BuildingReady = "Windows_BuildingReady";

        /// <summary>With whether the hunters were away for it.</summary>
        public const string Hunted = "Windows_Hunted";

        /// <summary>With whether anything was in them.</summary>
        public const string BoxesOpened = "Windows_BoxesOpened";

        /// <summary>With the things, and the kind of the sweep.</summary>
        public const string Swept = "Windows_Swept";

        /// <summary>With a <see cref="Game.Ui.DiscountGiftProxy.Transfer"/>.</summary>
        public const string Pack = "Windows_Pack";

        /// <summary>With a <see cref="Game.Ui.LimitNewGiftProxy.Transfer"/>.</summary>
        public const string Milestone = "Windows_Milestone";

        public const string FirstPurchase = "Windows_FirstPurchase";

        /// <summary>First purchases bring more again.</summary>
        public const string StallReset = "Windows_StallReset";

        /// <summary>
        /// With the kind of the offers, 0 for whatever waits, and a <see cref="Game.Ui.ForwardGiftProxy.Transfer"/> if they are chosen.
        /// </summary>
        public const string Offers = "Windows_Offers";
    }
}
