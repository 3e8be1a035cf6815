using Game.Core;

namespace Game.Battle;

public static partial class GameLogic
{
    /// <summary>The battle's chance. Its seed comes from the server, and the same seed gives the same battle.</summary>
    public static XRandom nRandom => State.nRandom;

    /// <summary>From min to below max.</summary>
    public static int Random(int min, int max) => nRandom.nextInt(min, max);

    /// <summary>From min to below max, in steps of a hundred-thousandth of the way.</summary>
    public static float Random(float min, float max) => min == max ? min : (max - min) * (Random(0, 100000) / 100000f) + min;
}
