namespace Game.App;

public static partial class NotifyConst
{
    /// <summary>Opens and closes windows. The rules send these names; <see cref="Game.Ui.Usher"/> knows which windows they mean.</summary>
    public static class Windows
    {
        /// <summary>Asks the player something; the body is a <see cref="Game.Ui.PopWindowProxy.Transfer"/>.</summary>
        public const string Question = "Windows_Question";

        /// <summary>Shows a hint; the body is a <see cref="Game.Ui.PopWindow2Proxy.Transfer"/>.</summary>
        public const string Hint = "Windows_Hint";

        /// <summary>Closes the question, because nobody needs the answer any more.</summary>
        public const string QuestionGone = "Windows_QuestionGone";

        /// <summary>Closes the window that waits for the server, which has answered or will not answer any more.</summary>
        public const string Answered = "Windows_Answered";

        /// <summary>Leads back to the home screen; the body is what is done while a curtain hides the change.</summary>
        public const string Home = "Windows_Home";

        /// <summary>Welcomes the player back if he was away for long.</summary>
        public const string Returned = "Windows_Returned";

        /// <summary>Closes windows, because another feature needs the screen.</summary>
        public const string MakeRoom = "Windows_MakeRoom";

        public const string CharacterGone = "Windows_CharacterGone";
        public const string GameTooOld = "Windows_GameTooOld";
        public const string WhichCharacter = "Windows_WhichCharacter";
        public const string NameWanted = "Windows_NameWanted";
        public const string RatingWanted = "Windows_RatingWanted";
        public const string OtherPlayer = "Windows_OtherPlayer";

        public const string SnailShop = "Windows_SnailShop";

        /// <summary>Explains a currency; the body is its number.</summary>
        public const string CurrencyInfo = "Windows_CurrencyInfo";

        /// <summary>Closes the choice of skills: the player's offering has brought none.</summary>
        public const string SkillRefused = "Windows_SkillRefused";

        /// <summary>Opens the mails; the body is the one that is shown first.</summary>
        public const string Mail = "Windows_Mail";

        /// <summary>Celebrates a new level; the body is a <see cref="Game.Ui.LevelUpProxy.Transfer"/>.</summary>
        public const string LevelUp = "Windows_LevelUp";

        /// <summary>Presents a pet that has just come; the body is its id.</summary>
        public const string NewPet = "Windows_NewPet";

        /// <summary>Shows that a building is ready; the body is its kind.</summary>
        public const string BuildingReady = "Windows_BuildingReady";

        /// <summary>Shows what the hunters have brought; the body says whether they were away for it.</summary>
        public const string Hunted = "Windows_Hunted";

        /// <summary>Lists what a purchase has brought; the body holds the things.</summary>
        public const string Gains = "Windows_Gains";

        /// <summary>Shows what was in opened boxes; the body says whether anything was.</summary>
        public const string BoxesOpened = "Windows_BoxesOpened";

        /// <summary>Shows what a sweep has brought; the body holds the things, the number beside it the kind of the sweep.</summary>
        public const string Swept = "Windows_Swept";

        /// <summary>Offers a pack; the body is a <see cref="Game.Ui.DiscountGiftProxy.Transfer"/>.</summary>
        public const string Pack = "Windows_Pack";

        /// <summary>Offers what a milestone has opened; the body is a <see cref="Game.Ui.LimitNewGiftProxy.Transfer"/>.</summary>
        public const string Milestone = "Windows_Milestone";

        public const string FirstPurchase = "Windows_FirstPurchase";

        /// <summary>Tells the player that first purchases bring more again.</summary>
        public const string StallReset = "Windows_StallReset";

        /// <summary>
        /// Shows waiting offers. The number is their kind, 0 for all; the body is a <see cref="Game.Ui.ForwardGiftProxy.Transfer"/> if they
        /// have been chosen already.
        /// </summary>
        public const string Offers = "Windows_Offers";
    }
}
