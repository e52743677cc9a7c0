/*
 * Receives the outcome of a permission request; the list may be null.
 */
namespace Shogi.Game.Shell;

public interface IRequestPermissionsEvent
{
    void Success(List<Permission>? permissions);

    void Failure(List<Permission>? permissions);
}
