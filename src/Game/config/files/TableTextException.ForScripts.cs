/*
 * Hands out the place captured by the primary constructor; the table readers count columns in
 * tab-separated cells from 1.
 */
namespace ClientLogic;

public sealed partial class TableTextException
{
    public string File => file;

    public int Line => line;

    public int Column => column;
}
