/*
 * Offers a public Show that only calls the inherited Appear.
 */
namespace Spindrift.Dormant;

public sealed class NewDayBlob : Blob<NewDayBlob>
{
    public void Show() => Appear();
}
