/*
 * Names the weapon shapes that WeaponMaker builds and WeaponTrails follows.
 */
namespace Tessin.World;

enum WeaponKind { Sword, Axe, Gun, Dagger, Claw, Sickle }
