using Game.Core;

namespace Game.Battle;

public static partial class GameLogic
{
    /// <summary>The random numbers of the battle. Their seed comes from the server, and the same seed gives the same battle.</summary>
    public static XRandom nRandom => State.nRandom;

    /// <summary>A whole number from min to below max.</summary>
    public static int Random(int min, int max) => nRandom.nextInt(min, max);

    /// <summary>A number from min to below max, in steps of a hundred-thousandth of the difference.</summary>
    public static float Random(float min, float max)
    {
        const int Steps = 100000;
        return min == max ? min : (max - min) * (Random(0, Steps) / (float)Steps) + min;
    }
}
