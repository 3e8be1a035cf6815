/*
 * Reads and writes one spirit's level and experience, with type as the index into two four-place
 * arrays.
 */
namespace ClientLogic.Data;

public sealed partial class PlayerDBSpiritBox
{
    public int GetLevel(int type) => SpiritLevel[type];

    public int GetExp(int type) => SpiritExp[type];

    public void SetLevel(int type, int new_level) => SpiritLevel[type] = new_level;

    public void SetExp(int type, int new_exp) => SpiritExp[type] = new_exp;
}
