/*
 * Keeps no amounts of its own: each property works on Money, and those with a setter also carry
 * their amount through the save file.
 */
using System.Text.Json.Serialization;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class UserInfo
    {
        /// <summary>
        /// Includes what is still flying to the bar; setting it ends that flight.
        /// </summary>
        public long ForgeKey { get => Money[Currency.ForgeKeys]; set => Money[Currency.ForgeKeys] = value; }

        public long TalentKey { get => Money[Currency.TalentKeys]; set => Money[Currency.TalentKeys] = value; }

        public long PetFood { get => Money[Currency.PetFood]; set => Money[Currency.PetFood] = value; }

        public long WoodKey { get => Money[Currency.WoodKeys]; set => Money[Currency.WoodKeys] = value; }

        public long StoneKey { get => Money[Currency.StoneKeys]; set => Money[Currency.StoneKeys] = value; }

        /// <summary>
        /// With 100 owned and 30 flying this gives 70, then 100 once they land or their time runs
        /// out.
        /// </summary>
        [JsonIgnore] public long Show_Gold => Money.ShownAmount(Currency.Gold);

        [JsonIgnore] public long Show_ForgeKey => Money.ShownAmount(Currency.ForgeKeys);

        [JsonIgnore] public long Show_PetFood => Money.ShownAmount(Currency.PetFood);

        [JsonIgnore] public long Show_WoodKey => Money.ShownAmount(Currency.WoodKeys);

        [JsonIgnore] public long Show_StoneKey => Money.ShownAmount(Currency.StoneKeys);
    }
}
